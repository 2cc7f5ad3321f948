/*
 * Tries the shipped skills against their own descriptions. For an active or passive skill, a row
 * of Rows is split into words, a SkillField is prepared, the numbers are read out of the
 * description, and SkillClaims compares what the cast has changed with the row. For a skill that
 * works by being equipped, Bonuses lists what must appear among the hero's extra attributes and
 * vanish again. A last test compares both tables with the shipped content, so a new skill with
 * tags, or a new variant, needs a row of its own.
 */
using System.Text.RegularExpressions;
using Engine.Content;

namespace Tests;

/// <summary>
/// Every skill is used once in a real battle, and does what its description says and nothing else. A row lists what
/// changes for whom; #1 is the first number or range of the description, as the player reads it.
/// </summary>
[Trait("Speed", "slow")]
public sealed partial class SkillTableTests
{
    /// <summary>
    /// The first is a suffix of the row's name that switches on the variant and is cut off again to
    /// find the skill. The second stands where a command is named and means a plain attack.
    /// </summary>
    const string Artifact = "-ARTIFACT", Attack = "attack";

    /// <summary>Skill, target, changes, and what is given before. A passive is tried with the command after its name.</summary>
    public static TheoryData<string, string, string, string> Rows => new()
    {
        { "OFF_AND_ON", "friend.FT", "self shield+#1 -MARK", "self Mark, friend.FT Mark" },
        { "TARGET_LOCKED", "foe.BC", "foe.BC shield-#1 +MARK:#2", "" },
        { "TARGET_LOCKED-ARTIFACT", "foe.BC", "foe.BC shield-#1 +MARK:#2", "" },
        { "GENTLE_TAP", "friend.FT", "friend.FT shield+#1", "" },
        { "GENTLE_TAP", "friend.FT", "friend.FT hp+#1", "friend.FT charged" },
        { "BATTERY_HEIST", "foe.FC", "foe.FC shield-100% hp-#1, self shield+#2", "" },
        { "BATTERY_HEIST-ARTIFACT", "foe.FC", "foe.FC shield-100% hp-#1, self shield+#2 credits+40", "" },
        { "TOOL_FOR_THAT", "foe.FC", "foe.FC shield-#1x2, foe.FT shield-#1, foe.BC shield-#1", "" },
        { "REAL_THREAT", "self", "self +HIGHTHREAT:#1 shield+#2", "" },
        { "REAL_THREAT-ARTIFACT", "self", "self +HIGHTHREAT:#1 shield+#2, friend.FT shield+#2", "" },
        { "SUCCESSFULLY_INJECTED", "friend.BB", "friend.BB hp+#1", "friend.BB Mark" },
        { "SUCCESSFULLY_INJECTED-ARTIFACT", "friend.BB", "friend.BB hp+#1 sp+#2 -MARK", "friend.BB Mark, friend.BB Focus" },
        { "NEGOTIATION", "foe.FT", "foe.FT +CONFUSION:#1", "" },
        { "NEGOTIATION-ARTIFACT", "foe.FT", "foe.FT shield-#1 +CONFUSION:#2", "" },
        { "MIND_MASTER", "foe.FC", "foe.FC hp-#1", "" },
        { "MIND_MASTER-ARTIFACT", "foe.BC", "foe.FC hp-#1, foe.BC hp-#1", "" },
        { "BLUNT_STRIKE", "foe.FC", "foe.FC shield-#1 +STUN:#2", "" },
        { "BLUNT_STRIKE-ARTIFACT", "foe.FC", "foe.FC shield-#1 +STUN:#2", "" },
        { "CONTROLLED_TRIAL", "foe.BB", "foe.BB shield-#1 +BURN:1 then:shield-#1, foe.BC shield-#1 +BURN:1", "" },
        { "THIS_CORNER", "foe.FC", "foe.FC shield-#1x2, foe.BC shield-#1", "" },
        { "TACTICAL_SIGHT", "foe.FC", "foe.FC shield-#1", "" },
        { "TACTICAL_SIGHT-ARTIFACT", "foe.FC", "foe.FC hp-#1 +MARK:#2", "" },
        { "CHANGE_ALLY", "friend.FT", "friend.FT >BACK_TOP", "" },
        { "CHANGE_ENEMY", "foe.BB", "foe.BB >FRONT_BOTTOM", "" },
        { "CHANGE_ENEMY", "foe.FC", "", "" },       // no room

        { "PIERCING_ATTACK", "foe.FC", "foe.FC hp-#1", "" },
        { "PIERCING_ATTACK-ARTIFACT", "foe.FC", "foe.FC hp-#1, foe.BC hp-#1", "" },
        { "LONG_SHOT", "foe.BC", "foe.BC shield-#1", "" },
        { "LONG_SHOT-ARTIFACT", "foe.BC", "foe.BC shield-#1", "" },
        { "CHARGED_ATTACK", "foe.FC", "foe.FC shield-#1+plain+300, self rage-300", "self furious" },
        { "CHARGED_ATTACK-ARTIFACT", "foe.FC", "foe.FC shield-#1+plain", "" },
        { "KNOCKDOWN", "foe.FC", "foe.FC shield-#1 +STUN:#2", "" },
        { "KNOCKDOWN-ARTIFACT", "foe.FC", "foe.FC shield-#1 +STUN:#2, foe.FT shield-#1x0.55, foe.BC shield-#1x0.55", "" },
        { "FIRST_AID", "self", "self hp+#1", "" },
        { "FOCUSED_ATTACK", "foe.FT", "foe.FT shield-#1", "" },
        { "ASSAULT", "foe.FT", "foe.FT shield-#1, foe.FC shield-#1", "" },
        { "FLASH_GRENADE", "foe.BB", "foe.BB shield-#1 +STUN:#2, foe.BC shield-#1 +STUN:#2", "" },
        { "BATTLE_CHALLENGE", "foe.FC", "foe.FC shield-#1, self +HIGHTHREAT:#2", "" },
        { "PULL", "foe.BB", "foe.BB >FRONT_BOTTOM shield-#1", "" },
        { "PUSH", "foe.FT", "foe.FT shield-#1 >BACK_TOP +STUN:#2", "" },
        { "PUSH", "foe.FC", "foe.FC shield-#1", "" },       // no room, no stun
        { "SET_ON_FIRE", "foe.FC", "foe.FC shield-#1 +BURN:#2 then:shield-#3", "" },
        { "IGNITE", "foe.FC", "foe.FT shield-#1, foe.BB shield-#1", "foe.FT Burn, foe.BB Burn" },
        { "TRAP", "foe.FC", "foe.FC shield-#1 +POISON:#2 then:hp-#3", "" },
        { "CONFUSION", "foe.FC", "foe.FC +CONFUSION:#1", "" },
        { "MIND_TRICK", "foe.FC", "foe.FC shield-#1 sp-100%", "" },
        { "SLOW", "foe.FC", "foe.FC shield-#1 +SLOW:-1 last", "" },
        { "INCAPACITATE", "foe.FC", "foe.FC shield-#1 +STUN:#2", "" },
        { "FAILURE", "foe.FC", "foe.FC shield-#1 +DEAD_SHORT:#2+1", "" },       // it counts down before each attack
        { "SCAN_TARGET", "foe.FC", "foe.FC shield-100% hp-#1 +MARK:#2, foe.FT shield-100% hp-#1 +MARK:#2", "" },
        { "DOCTORS_ORDERS", "self", "self hp+#1, friend.FT hp+#1, friend.BC hp+#1", "friend.BB fallen" },
        { "PATCH_UP", "friend.BB", "friend.BB hp+1000 shield-100%", "friend.BB fallen" },
        { "CLEAN_UP", "self", "self shield+#1, friend.FT shield+#1 -BLIND, friend.BC shield+#1, friend.BB shield+#1", "friend.FT Blind" },
        { "BATTERY_BOOST", "friend.BC", "friend.BC sp+#1", "" },
        { "FOCUS", "self", "self +FOCUS:#1+1", "" },

        { "TITANIUM_SHELLS attack", "foe.FC", "foe.FC hp-plain", "" },
        { "OPTIMISM attack", "foe.FC", "foe.FC shield-plain, self rage+#1", "" },
        { "RECHARGEABLE_BATTERIES attack", "foe.FC", "foe.FC shield-plain, self sp+#1", "" },
        { "RACE-GREEN attack", "foe.FC", "foe.FC shield-plain", "foe.FC Stun" },
        { "RACE-HUMAN attack", "foe.FC", "foe.FC shield-plain ending", "foe.FC Stun" }, // what a Green prevents
        { "RACE-SIMIAN attack", "foe.FC", "foe.FC shield-critical ending", "foe.FC Stun" },
        { "RACE-SIMIAN attack", "foe.FC", "foe.FC shield-plain", "" },
        { "RACE-REPTILIAN attack", "foe.FC", "foe.FC hp-plain", "foe.FC Poison" },
        { "RACE-REPTILIAN attack", "foe.FC", "foe.FC shield-plain", "" },
        { "RACE-MECHAN PATCH_UP", "friend.BB", "self shield+#1, friend.BB hp+1000 shield-100%", "friend.BB fallen" },
        { "ROLEPLAYER-MUNCHKIN CHANGE_ENEMY", "foe.FC", "self sp+#1", "" },
        { "ROLEPLAYER-STORYTELLER CHANGE_ENEMY", "foe.FC", "self shield+#1, friend.FT shield+#1", "" },

        { "ENEMY-HARD_HIT", "foe.FC", "foe.FC shield-#1, foe.FT shield-#1, foe.BC shield-#1", "" },
        { "ENEMY-LEFTOVERS", "foe.FC", "foe.FC +POISON:#1 then:hp-#2", "" },
        { "ENEMY-DEADLINE", "foe.FC", "foe.FC shield-#1", "" },
        { "ENEMY-REMINDER", "foe.FC", "foe.FC shield-#1 sp-#2", "" },
        { "ENEMY-APPOINTMENT", "foe.BC", "foe.BC hp-#1", "" },
        { "ENEMY-MOVING_DAY", "foe.FT", "foe.FT shield-#1 >BACK_TOP, foe.FC shield-#1", "" },
        { "ENEMY-HOME_REMEDY", "friend.FT", "friend.FT hp+#1", "" },
        { "ENEMY-LONG_NAP", "foe.FC", "foe.FC shield-#1, foe.FT shield-#1, foe.BC shield-#1, foe.BB shield-#1", "" },
        { "ENEMY-LONG_NAP_SNORE", "self", "", "" },
        { "ENEMY-WEEKENDER", "foe.FC", "foe.FC +CONFUSION:#1", "" },
        { "ENEMY-RAIDER", "foe.FC", "foe.FC shield-100%", "" },
        { "ENEMY-MOTHTOID", "foe.FC", "foe.FC shield-#1 +BLIND:2", "" },
        { "ENEMY-IRONING", "foe.FC", "foe.FC shield-#1 +BURN:#2 then:shield-#3", "" },
        { "ENEMY-DEFROSTING", "foe.FC", "foe.FC shield-#1 +STUN:#2, foe.BC shield-#1 +STUN:#2", "" },
        { "ENEMY-WASHING_UP", "self", "self shield+#1, friend.FT shield+#1, friend.BC shield+#1, friend.BB shield+#1", "" },
        { "ENEMY-DRIPPING_TAP", "foe.FC", "foe.FC hp-#1%, foe.FT hp-#1%, foe.BC hp-#1%, foe.BB hp-#1%", "" },
        { "ENEMY-DUST_BUNNY", "self", "self sp-39 calls:DUST_BUNNY-2", "" },
        { "ENEMY-LAWN", "friend.FT", "self hp+#1", "" },
        { "ENEMY-LAUNDRY", "foe.BB", "foe.BB shield-#1 >FRONT_BOTTOM", "" },
        { "ENEMY-LETTER", "foe.FC", "foe.FC shield-#1 +DEAD_SHORT:2", "" },
        { "ENEMY-RESOLUTION", "foe.FC", "foe.FC shield-#1, foe.FT shield-#1, foe.BC shield-#1", "" },
        { "ENEMY-RESOLUTION_GIVE_UP", "self", "", "" },
        { "ENEMY-OVERDUE_BOOK", "foe.FC", "foe.FC shield-#1 sp-#2%", "" },
        { "ENEMY-CABLE_DRAWER", "foe.BB", "foe.BB >FRONT_BOTTOM shield-#1 +TANGLE:1 last", "" },
        { "ENEMY-TAX_RETURN", "foe.FC", "foe.FC hp-#1%", "" },
        { "ENEMY-FILE attack", "foe.FC", "foe.FC hp-plain", "" },
        { "ENEMY-ARM_BEARER", "self", "self shield+#1, friend.FT shield+#1", "" },
        { "ENEMY-PRIORESS", "foe.FC", "foe.FC shield-#1 +BLIND:2, foe.FT shield-#1 +BLIND:2", "" },
        { "ENEMY-CHIEF", "self", "self calls:RAIDER-3", "" },
        { "ENEMY-CASSEROLE", "self", "", "" },
        { "ENEMY-SUMMONS", "self", "self calls:LETTER-2", "" },
        { "ENEMY-BIG_THAW", "foe.FT", "foe.FT shield-#1, foe.FC shield-#1", "" },
        { "ENEMY-WAKE_UP_CALL", "self", "self calls:REMINDER-2", "" },
        { "ENEMY-OTHER_SOCK", "foe.FC", "foe.FC +POISON:#1 then:hp-#2", "" },
        { "ENEMY-AUDIT", "foe.FC", "foe.FC hp-#1%, foe.FT hp-#1%, foe.BC hp-#1%, foe.BB hp-#1%", "" },
        { "ENEMY-ELBOW", "foe.BB", "foe.BB shield-#1, foe.BC shield-#1", "" },
        { "ENEMY-BACKLOG_1", "self", "self calls:FILE--3", "" },
        { "ENEMY-BACKLOG_FILES", "self", "friend.FT hp-100%, friend.BC hp-100%, friend.BB hp-100%", "" },
        { "ENEMY-BACKLOG_REST", "self", "", "" },       // only the fallen get up
        { "ENEMY-BACKLOG_2", "foe.FC", "foe.FC shield-#1, foe.FT shield-#1, foe.BC shield-#1", "" },
        { "ENEMY-BACKLOG_3", "self", "", "" },
        { "PARTY-USHERIFF", "foe.FT", "foe.FT shield-#1 +SLOW:-1 last", "" },
        { "PARTY-BARREL", "friend.FT", "friend.FT shield+#1", "" },
        { "PARTY-BARREL_SLOSH", "self", "", "" },
        { "PARTY-LUTZ", "foe.FC", "foe.FC +CONFUSION:#1", "" },
        { "PARTY-MARTIN", "foe.FC", "foe.FC shield-#1", "" },
    };

    /// <summary>What equipping adds. A percentage is one of the value itself, or of the one that is named.</summary>
    public static TheoryData<string, string> Bonuses => new()
    {
        { "GENETIC_BOOST", "MaxHP #1%" },
        { "HARD_SKIN", "MaxShield #1%" },
        { "QUICK_MIND", "InitiativeMin #1, InitiativeMax #1" },
        { "LUCKIEST", "CriticalBase #1" },
        { "PHYSICS_101", "CriticalDamage #1%" },
        { "LIGHTNING_REFLEXES", "DodgeBase #1" },
        { "DIE_HARD", "RecoverHP #1% MaxHP" },
        { "IRON_BODY", "RecoverShieldBase #1%" },
        { "INTIMIDATING_PERSON", "Threat 100%, MaxHP #1%" },
        { "YEAH_SCIENCE", "Weapon #1" },
    };

    [Theory]
    [MemberData(nameof(Rows))]
    public void A_skill_does_what_its_description_says(string row, string target, string changes, string given)
    {
        // "RACE-GREEN attack" gives the skill RACE-GREEN and the command "attack"; a row with a
        // single word leaves the command null.
        var id = row.Split(' ')[0];
        var command = row.Split(' ').ElementAtOrDefault(1);
        // For an enemy's skill the sides are swapped: "self" and the friends are enemies, and the
        // foes are the heroes.
        using var field = new SkillField(monsterCasts: id.StartsWith("ENEMY-"));
        var skill = field.Learn(PathOf(id.Replace(Artifact, "")));
        // An active skill is cast itself. A passive is only learnt and then tried with a plain
        // attack, for which Use expects null, or with a second skill that is learnt here.
        var used = command == null ? skill : command == Attack ? null : field.Learn(PathOf(command));
        // The flag lies in the story's preferences and not on the skill, and it has to be on
        // before the numbers are read and the skill is cast. Only a skill that has a variant has a
        // flag.
        if (id.EndsWith(Artifact)) StoryPrefs.SetBool(SkillRules.ArtifactFlag(skill.SkillID)!, true);
        // Only the first word after the name counts here, so two statuses for one fighter take two
        // entries.
        foreach (var (who, what) in Entries(given)) Prepare(field, who, what[0]);
        // The snapshot is taken here, after the preparations, so a status given beforehand is not
        // mistaken for an effect of the skill. The price is that of the skill that is cast, not of
        // the passive under test, and a plain attack has none.
        var claims = new SkillClaims(field, NumbersOf(skill, field.Self.Attributes, field.Self.Level), used?.SPCost ?? 0);
        // A passive is not aimed, and a row without changes names nobody who could be compared
        // with the marks.
        if (command == null && changes != "") AssertAim(field, skill, target, changes);

        field.Use(used, target);

        claims.Check(Entries(changes));
    }

    /// <summary>
    /// Needs no battle: the skill is put on a hero of level 20, and the extra attributes are read
    /// before and after it is taken off.
    /// </summary>
    [Theory]
    [MemberData(nameof(Bonuses))]
    public void An_equipped_skill_adds_what_its_description_says_and_takes_the_same_back(string id, string bonuses)
    {
        using var game = HeadlessGame.Start();
        StoryPreview.ClearTable();
        CharacterManager.Instance.NewCharacter(SampleHeroes.Regulars(level: 20)[0]);
        var hero = CharacterManager.Instance.Characters[0];
        var skill = Skill.Template(PathOf(id))!;
        var own = hero.Combat.TotalAttributes;
        // Only the first number of the description is used, so a skill in this table must state
        // its bonus first.
        var said = NumbersOf(skill, hero.Attributes, 20)[0].Min;

        hero.AddSkill(skill, hero.GetFreeSlot());

        // "RecoverHP #1% MaxHP" is a share of MaxHP credited to RecoverHP; without the third word
        // the share is one of the value itself. The fraction is cut off: 10 % of 255 counts as 25.
        var expected = Entries(bonuses).ToDictionary(bonus => bonus.Who, bonus => bonus.What switch
        {
            ["#1"] => said,
            var share => (int)(Value(own, share.ElementAtOrDefault(1) ?? bonus.Who) * (share[0] == "100%" ? 100 : said) / 100),
        });
        // The whole set is compared, so a bonus that the row does not name fails as much as one
        // that is missing.
        Assert.Equal(expected, Extras(hero));

        // The record is written and read, and the hero grows, before the skill is taken off.
        CharacterManager.Instance.NewCharacter(hero.Base);
        // The second character is built from the record of the first, with the skill already on
        // it.
        var later = CharacterManager.Instance.Characters[1];
        // At level 30 the values behind a percentage are no longer those of level 20. If removal
        // took off a share reckoned at another level than the one added, a remainder would stay in
        // the extras.
        later.Base.Level.CurrentLevel = 30;
        later.UpdateAttributes();
        later.Refill();
        later.RemoveSkill(skill);
        Assert.Empty(Extras(later));
        // Refill filled the pools up to the raised maximum, so removing the skill has to bring
        // them down along with it.
        Assert.Equal((later.Attributes.MaxHP, later.Attributes.MaxShield), (later.HP, later.Shield));
    }

    [Fact]
    public void No_skill_and_no_variant_is_missing_from_the_tables()
    {
        using var game = HeadlessGame.Start();
        // Only the first word of a row counts: "RACE-MECHAN PATCH_UP" covers the passive and not
        // the skill that sets it off.
        var tried = Rows.Concat<object[]>(Bonuses).Select(row => "SKILL-" + ((string)row[0]).Split(' ')[0]);
        // Skills without tags are left out, as the tables only cover those that do something.
        var working = new SkillPaths().All(ContentFolder.Shipped).Select(path => Skill.Template(path)!)
            .Where(skill => skill.Tags.Any()).Select(skill => skill.SkillID).ToArray();
        var variants = working.Where(id => SkillRules.ArtifactFlag(id) != null).Select(id => id + Artifact);

        // This finds what has no row. A row whose skill does not exist is caught elsewhere, when
        // PathOf finds no path for it.
        Assert.Empty(working.Concat(variants).Except(tried));
    }

    /// <summary>Those whom the pointer marks beforehand are those for whom something changes, on the side that is aimed at.</summary>
    static void AssertAim(SkillField field, Skill skill, string target, string changes)
    {
        // The marks are there for the player's pointer, so the skills of enemies are not checked
        // for them.
        if (field.Self is FighterEnemy) return;
        field.Battle.SkillCommand.SelectedSkill = skill;
        field.Battle.Command(CombatCommand.SKILL);
        field[target].OnPointerEnter();
        // Copied before the pointer leaves, so the list can't change with the exit.
        var marked = field.Battle.AimedAt.ToArray();
        field[target].OnPointerExit();

        // Changes on the other side are dropped from the expectation: BATTERY_HEIST also charges
        // the shield of "self", but only foe.FC has to be marked. The marks are not filtered, so
        // one on the wrong side fails. "self" counts as the friends' side, and sorting makes the
        // order of the entries irrelevant.
        Assert.Equal(Entries(changes).Select(change => change.Who).Where(who => who.StartsWith("foe") == target.StartsWith("foe")).Order(),
            field.Fighters.Where(fighter => marked.Contains(fighter.Value)).Select(fighter => fighter.Key).Order());
    }

    /// <summary>The numbers of the description, which must be the same in every language.</summary>
    static (float Min, float Max)[] NumbersOf(Skill skill, CombatAttributes values, int level)
    {
        // The language is a global setting. Going backwards ends with the first language, which
        // therefore stays set and whose numbers are the last entry. ToArray reads each description
        // while its own language is on.
        var told = TextTables.Languages.Reverse().Select(language =>
        {
            Texts.Language = language;
            // A decimal comma becomes a point, so that "1,5" and "1.5" count as the same number.
            return Number().Matches(skill.GetDescription(values, level)).Select(number => number.Value.Replace(',', '.')).ToArray();
        }).ToArray();
        Assert.All(told, numbers => Assert.Equal(told[^1], numbers));
        // "12-18" becomes the range 12 to 18, and a lone "5" becomes 5 to 5.
        return [.. told[^1].Select(number => number.Split('-').Select(float.Parse)).Select(range => (range.First(), range.Last()))];
    }

    static void Prepare(SkillField field, string who, string what)
    {
        // The first three words set a pool directly; whatever else is written is taken for the
        // name of a status template, as in "Mark". 300 is the rage that the row of CHARGED_ATTACK
        // expects to be spent.
        switch (what)
        {
            case "fallen": field[who].HP = 0; break;
            case "charged": field[who].Shield = field[who].Attributes.MaxShield; break;
            case "furious": field[who].Rage = 300; break;
            default: field.Give(who, what); break;
        }
    }

    /// <summary>
    /// The slash makes the whole last part of the path count, so a longer name with the same ending
    /// does not match. Single throws if no folder or more than one holds the skill.
    /// </summary>
    static string PathOf(string id) => new SkillPaths().All(ContentFolder.Shipped).Single(path => path.EndsWith("/SKILL-" + id));

    /// <summary>
    /// "foe.FC shield-#1 +STUN:#2" gives the name foe.FC and two claims. An empty list yields no
    /// entries, which SkillClaims reads as nobody being allowed to change.
    /// </summary>
    static IEnumerable<(string Who, string[] What)> Entries(string list) =>
        from entry in list.Split(',', StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries)
        let words = entry.Split(' ')
        select (words[0], words[1..]);

    /// <summary>
    /// The tables name attributes by their property, so a misspelt name fails here with a null
    /// reference.
    /// </summary>
    static float Value(CombatAttributes values, string name) =>
        Convert.ToSingle(typeof(CombatAttributes).GetProperty(name)!.GetValue(values));

    /// <summary>
    /// Collects the extras that are not zero by name. Read-only properties and yes-or-no values are
    /// left out, so an empty result means that no amount is left over.
    /// </summary>
    static Dictionary<string, float> Extras(Character hero) => typeof(CombatAttributes).GetProperties()
        .Where(property => property.CanWrite && property.PropertyType != typeof(bool))
        .Select(property => (property.Name, Value: Value(hero.Combat.ExtraAttributes, property.Name)))
        .Where(extra => extra.Value != 0).ToDictionary();

    /// <summary>
    /// Takes a whole number, a decimal or a range as one match. Only one separator is allowed, so
    /// the ends of a range must be whole numbers.
    /// </summary>
    [GeneratedRegex(@"\d+([-.,]\d+)?")]
    private static partial Regex Number();
}
