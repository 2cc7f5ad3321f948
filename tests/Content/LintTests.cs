/*
 * Runs ContentLint in two ways: the shipped content must give no findings at all, and a temporary
 * folder with that content and planted slips must give a finding for each slip. The slips come
 * from the table, from files copied under new names, and from replacements whose finding turns up
 * elsewhere. All are planted before a single run, so none may hide another.
 */
using Engine.Content;

namespace Tests;

[Trait("Speed", "slow")]
public sealed class LintTests
{
    /// <summary>A file of the real content, what is replaced in it, and the finding that must come of it.</summary>
    static readonly (string File, string Right, string Wrong, string Finding)[] slips =
    [
        ("Story/OTHER/OTHER_NEW_GAME.xml", "groupName=\"", "groupName=\"No ", "there is no sound"),
        ("Story/TREASURE-GADGET/TREASURE-GADGET_00.xml", "variable=\"", "variable=\"no", "there is no story flag"),
        ("Shops/Oran.xml", "ITM-REROLL", "ITM-Rerol", "no item \"ITM-Rerol\" in XML/Inventory/InventoryData.xml; is it \"ITM-REROLL\"?"),
        ("Story/EP1/EP1_A_05.xml", "Id=\"NPC_VAL\"", "Id=\"NPC_KENT\"", "ClientRules has no row"),
        ("Status/Status-Burn.xml", "icon=\"", "icon=\"no-", "there is no picture"),
        ("Story/EP1/EP1_A_02.xml", "key=\"afterFirstQuest\"", "instantSave=\"true\" key=\"afterFirstQuest\"", "gets again what line"),
        ("Story/EP1/EP1_A_01.xml", "key=\"storyStarted\"", "instantSave=\"true\" key=\"storyStarted\"", "never gets what line"),
        ("pictures/room/pipe.xml", "<Part ", "<Part depht=\"2\" ", "<Part> has no attribute depht"),
        ("animations/figures/fighter.xml", "ease=\"", "ease=\"Very", "is not an easing"),
        ("Audio/sounds/story.xml", "<Group ", "<Gruop/><Group ", "<Sounds> has no <Gruop>"),
        ("Reputation/REPUTATION-1-1-CREDITS.xml", "creditBonus", "creditsBonus", "there is no statistic"),
        ("XML/Characters/CharacterDatasheet.xml", "SKILL-ROLEPLAYER-BUDDY", "SKILL-NONE", "there is no skill"),
        ("XML/Characters/CharacterDatasheet.xml", "<Power>", "<Luck/><Power>", "there is no <Luck> here"),
        ("Modules/Systems/SOL_SYSTEM.xml", "nextModule=\"", "nextModule=\"NO_", "there is no module"),
        ("Modules/Systems/OUTER_RIM.xml", "scenarioId=\"", "scenarioId=\"No", "there is no scenario"),
    ];

    [Fact]
    public void What_authors_and_translators_made_fits_together()
    {
        var findings = ContentLint.Run(ContentFolder.Shipped);
        Assert.True(findings.Count == 0, string.Join('\n', findings));
    }

    [Fact]
    public void A_slip_planted_in_the_content_is_found_with_its_file_and_line()
    {
        using var folder = TemporaryFolder.WithShippedContent();
        folder.Write("Forgotten/Draft.xml", "<Draft/>");
        // These copies are made before the table is worked through, so Status-Lonely keeps the
        // icon that is spoiled in Status-Burn further down.
        Copy("TagSystem/Skills/SKILL-CHANGE_ALLY.xml", "TagSystem/Skills/SKILL-LONELY.xml");
        Copy("Enemies/ENEMY-RAIDER.xml", "Enemies/ENEMY-LONELY.xml");
        Copy("Shops/City.xml", "Shops/Lonely.xml");
        Copy("Status/Status-Burn.xml", "Status/Status-Lonely.xml");
        var expected = new List<(string Place, string Finding)>
        {
            ("Forgotten/Draft.xml(1)", "no check reads this file"),
            ("TagSystem/Skills/SKILL-LONELY.xml(1)", "nobody can have this skill"),
            ("Enemies/ENEMY-LONELY.xml(1)", "this monster lives nowhere"),
            ("Shops/Lonely.xml(1)", "no place offers this shop"),
            ("Status/Status-Lonely.xml(1)", "nobody can catch this status"),
        };
        foreach (var (file, right, wrong, finding) in slips)
        {
            // Read from the folder, not from the shipped content, because CharacterDatasheet.xml
            // has two slips and the second must be added to the first.
            var text = File.ReadAllText(Path.Combine(folder.Root, file));
            // Only the first occurrence is spoiled. If the text is gone from the file, IndexOf
            // gives -1 and the slice below throws, so an outdated row can't pass unnoticed.
            var at = text.IndexOf(right, StringComparison.Ordinal);
            folder.Write(file, text[..at] + wrong + text[(at + right.Length)..]);
            expected.Add(($"{file}({text.AsSpan(0, at).Count('\n') + 1})", finding));
        }

        // These show in other lines than their own.
        const string system = "Modules/Systems/KELVORN_SYSTEM.xml", raider = "pictures/enemies/raider.xml";
        // Unlike the loop above, Replace changes each occurrence. The place noted for it has no
        // line number, so a finding anywhere in that file will do.
        Replace(system, "\"GATE_KELVORN\"", "\"GATE_OSSWIN\"");
        expected.Add((system, "GATE_ALPHA_K arrives at GATE_OSSWIN, which does not lead back"));
        Replace(raider, "\"faceEdge\"", "\"edge\"");
        expected.Add(("Enemies/ENEMY-RAIDER.xml(1)", "needs the anchor \"faceEdge\""));
        Replace("Story/EP5/EP5_E_SENTENCE_001.xml", "<CommandAddTravelEventGroup group=\"Episode6\"/>", "");     // still removed later
        expected.Add(("TravelEvents/Episode6/EVENT_PAPERSTORM.xml(1)", "this event never happens"));

        var findings = ContentLint.Run(folder.Content);

        // Further findings are allowed, as one slip may cause several. The closing bracket in a
        // place keeps (1) from matching (12).
        Assert.All(expected, slip => Assert.Contains(findings, found => found.StartsWith(slip.Place) && found.Contains(slip.Finding)));

        void Copy(string file, string name) => folder.Write(name, File.ReadAllText(Path.Combine(folder.Root, file)));
        void Replace(string file, string right, string wrong) =>
            folder.Write(file, File.ReadAllText(Path.Combine(folder.Root, file)).Replace(right, wrong));
    }
}
