/*
 * Checks the shipped character datasheet and the lookups built on it. The sheet is read once into
 * static fields that the tests share, so they must only read from it; tests that need odd or blank
 * data make their own sheet and pass it through Read. EveryHero crosses the choices, and the tests
 * run over it to hold points, skills, icons and English texts together.
 */
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Storage;

namespace Tests;

public sealed class CharacterDatasheetTests
{
    static readonly ContentFile file = ContentFolder.Shipped.Find("XML/Characters/CharacterDatasheet")!;
    /// <summary>
    /// Static fields are set in the order they are written, so this has to stay below the file it
    /// reads.
    /// </summary>
    static readonly CharacterData sheet = Read(file.ReadText());

    static IEnumerable<(RoleplayerType Roleplayer, Classes Class, Races Race)> EveryHero =>
        from roleplayer in Members<RoleplayerType>()
        from @class in Members<Classes>()
        from race in Members<Races>()
        select (roleplayer, @class, race);

    [Fact]
    public void Whoever_comes_together_is_good_at_something_and_hopeless_at_nothing()
    {
        var best = new int[4];
        foreach (var (roleplayer, @class, race) in EveryHero)
        {
            int[] hero =
            [
                sheet.Power(roleplayer, @class, race), sheet.Body(roleplayer, @class, race),
                sheet.Mind(roleplayer, @class, race), sheet.Sense(roleplayer, @class, race),
            ];
            Assert.All(hero, points => Assert.InRange(points, 1, 9));
            Assert.True(hero.Max() >= 4, $"{roleplayer} {race} {@class} has no answer in any story.");
            // Keeps the highest points met per attribute, in the order Power, Body, Mind, Sense.
            // The last check wants a 9 in each, so the top of the range must be within some hero's
            // reach.
            for (var i = 0; i < 4; i++) best[i] = Math.Max(best[i], hero[i]);
        }

        // 9 roleplayers x 13 classes x 5 races. A new enum member changes this product.
        Assert.Equal(585, EveryHero.Count());
        Assert.Equal([9, 9, 9, 9], best);
    }

    [Fact]
    public void No_two_choices_are_the_same()
    {
        // Rows with equal points fall together in Distinct, so the count drops as soon as two
        // choices offer the same four values.
        Assert.Equal(9, sheet.RoleplayersData.Select(Points).Distinct().Count());
        Assert.Equal(13, sheet.ClassesData.Select(Points).Distinct().Count());
        Assert.Equal(5, sheet.RacesData.Select(Points).Distinct().Count());
    }

    [Fact]
    public void Every_hero_starts_with_three_skills_and_the_energy_to_use_them()
    {
        var templates = new World().Get<Templates>();
        // Find looks among the registered templates, so this has to come before the first call to
        // it.
        SkillTemplates.Register(templates, ContentFolder.Shipped);

        foreach (var (roleplayer, @class, race) in EveryHero)
        {
            Assert.True(Find("SpecialSkills/Roleplayer", sheet.RoleplayersRef[roleplayer].SkillID).Passive);
            Assert.True(Find("SpecialSkills/Race", sheet.RacesRef[race].SkillID).Passive);
            var skill = Find("Skills", sheet.ClassesRef[@class].SkillID);
            Assert.False(skill.Passive);
            // Energy follows from mind and body, so even the hero with the least of it at level 1
            // must be able to pay for the class skill.
            Assert.InRange(skill.SPCost, 1,
                GameFormulas.Energy(1, sheet.Mind(roleplayer, @class, race), sheet.Body(roleplayer, @class, race)));
        }
        Assert.False(Find("Skills", "SKILL-CHANGE_ALLY").Passive);
        Assert.False(Find("Skills", "SKILL-CHANGE_ENEMY").Passive);

        Skill Find(string folder, string id)
        {
            var skill = templates.Read($"TagSystem/{folder}/{id}")?.Get<Skill>();
            // A missing template gives null, which fails against the id; that is why the skill can
            // be used without a null check below.
            Assert.Equal(id, skill?.SkillID);
            Assert.NotNull(PictureLibrary.Shipped.Find(skill!.Icon));
            Assert.NotNull(TextTables.Shipped.Find("EN", id + "-NAME"));
            Assert.NotNull(TextTables.Shipped.Find("EN", id + "-DESCRIPTION"));
            return skill;
        }
    }

    [Fact]
    public void A_choice_without_a_row_gives_nothing_and_the_first_of_two_rows_counts()
    {
        var odd = Read("""
            <CharacterData>
              <RacesData>
                <Race><race>Human</race><baseAttributes><Power>2</Power></baseAttributes></Race>
                <Race><race>Human</race><baseAttributes><Power>5</Power></baseAttributes></Race>
                <Race><race>Green</race></Race>
              </RacesData>
            </CharacterData>
            """);

        // Neither Buddy nor Heavy has a row, so the 2 comes from the first Human row alone. Green
        // has a row without attributes and counts 0.
        Assert.Equal(2, odd.Power(RoleplayerType.Buddy, Classes.Heavy, Races.Human));
        Assert.Equal(0, odd.Power(RoleplayerType.Buddy, Classes.Heavy, Races.Green));
    }

    [Fact]
    public void A_blank_sheet_has_a_row_for_every_choice()
    {
        var blank = new CharacterData();
        blank.Initialize();

        var read = Read(RecordXml.Write(blank));

        Assert.Equal(Enum.GetValues<Classes>(), read.ClassesRef.Keys);
        // Written and read back, the sheet also has rows for the zero members: 10 and 6, against
        // the 9 and 5 that Members yields.
        Assert.Equal((10, 6), (read.RoleplayersRef.Count, read.RacesRef.Count));
    }

    [Fact]
    public void Texts_can_be_kept_in_the_shape_of_the_sheet()
    {
        var texts = RecordXml.Read<CharacterLocalisation>(
            "<CharacterLocalisation><Races><Race><Race>Green</Race><Name>Green</Name></Race></Races></CharacterLocalisation>", "texts");
        // Builds the lookup by race; the inner Race element supplies the key.
        texts.InitializerDictionary();

        Assert.Equal("Green", texts.RacesRef[Races.Green].Name);
    }

    /// <summary>
    /// A tuple compares by value, which lets Distinct weigh the four numbers and not the row
    /// objects.
    /// </summary>
    static (int, int, int, int) Points(Orvane.CharacterSystem.ChoiceData row) =>
        (row.BaseAttributes.Power, row.BaseAttributes.Body, row.BaseAttributes.Mind, row.BaseAttributes.Sense);

    /// <summary>
    /// Leaves out the member whose value is zero, so EveryHero does not combine it.
    /// </summary>
    static IEnumerable<T> Members<T>() where T : struct, Enum => Enum.GetValues<T>().Where(member => !member.Equals(default(T)));

    static CharacterData Read(string text)
    {
        var data = RecordXml.Read<CharacterData>(text, "datasheet");
        // Parsing fills the lists of rows, and this second step builds the lookups by enum member
        // from them.
        data.InitializerDictionary();
        return data;
    }
}
