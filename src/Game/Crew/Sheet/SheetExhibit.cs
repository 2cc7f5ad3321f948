/*
 * Stages the hero's sheet in set states for the developer tools. Show starts the sample crew on
 * the bridge, opens the sheet for a sample hero and, after a wait, runs the step that makes the
 * shot. Bag wraps Show and turns to the inventory tab before its own step. The last shot does
 * without the sheet and places the bag's list in a panel.
 */
using Engine.Ui;
using Orvane.DevTools;

namespace Orvane.Crew;

/// <summary>The sheet with both tabs, and the level-up over it.</summary>
public sealed class SheetExhibit : Exhibit
{
    const float FillSeconds = .7f;

    public override IEnumerable<Shot> Shots =>
    [
        Show("skills", SampleCrew.Seasoned, () => Select(Sheet.SkillUI, HeroSkills.Find("SKILL-CONFUSION")!)),
        Show("skills, poor and new", SampleCrew.Poor, () => Select(Sheet.SkillUI, HeroSkills.Find("SKILL-IGNITE")!)),
        Show("skills, longest names", SampleCrew.Longest, () => Select(Sheet.SkillUI, HeroSkills.Find("SKILL-FLASH_GRENADE")!)),
        Show("asked to buy", SampleCrew.Seasoned,
            () => CharacterSheetManager.Instance.SkillControl.UnlockSkill(HeroSkills.Find("SKILL-SLOW")!)),
        Bag("full bag", SampleCrew.Seasoned, () => Bagged("ITM-Umbrella").OnPointerEnter()),
        Bag("gadgets", SampleCrew.Seasoned, () => Sheet.InventoryUI.GetAllBelow<KindTab>()
            .Single(tab => tab.Id == "GADGETS").OnPointerClick()),
        Bag("empty bag", SampleCrew.Poor, () => { }),
        Bag("taking off, longest names", SampleCrew.Longest, () => Sheet.InventoryUI.Loadout.SelectItem(new("ITM-Ladle", Slot: 0))),
        Bag("a snack", SampleCrew.Seasoned, () => Select(Sheet.InventoryUI, "ITM-Soup")),
        Show("level up", SampleCrew.Seasoned, () => LevelUpManager.Instance.Show(CharacterManager.CharacterSelected, null)),
        Show("level up, longest names", SampleCrew.Longest, () => LevelUpManager.Instance.Show(CharacterManager.CharacterSelected, null)),
        Shot.Of("the bag by itself", () =>
        {
            // Begins the scene before the sample hero is made and selected, the same order as in
            // Show.
            SampleCrew.Begin(ScenarioManager.Bridge);
            CharacterManager.CharacterSelected = SampleCrew.Seasoned();
            CharacterSheetManager.Instance.EnableCharecterUI(false);
            var list = new MetashopListUI();
            // The list opens through a delayed call, so that it sits in the panel returned below
            // by then.
            CharacterManager.Instance.CallLater(list.OpenWindow, 0);
            return new Panel("INVENTORY-TITLE", list).At(0, -11, 188, 228);
        }),
    ];

    static CharacterSheetUI Sheet => CharacterSheetManager.Instance.UI;

    /// <summary>
    /// First throws when no tile holds the item, so the sample hero must own it.
    /// </summary>
    static ItemButtonUI<string> Bagged(string itemID) => Sheet.InventoryUI.Entries.First(tile => tile.Thing == itemID);

    static void Select<T>(SheetPage<T> page, T thing) where T : class => page.Loadout.SelectItem(new(thing));

    static Shot Bag(string name, Func<Character> hero, Action then) => Show(name, hero, () =>
    {
        // Clicks the tab as a player would, which makes the sheet close the skills and open the
        // bag. It has to wait until the sheet is open, since each opening goes back to the skills
        // tab.
        Sheet.Canvas.GetBelow<TabGroupUI>()!.SelectTab(CharacterSheetUI.InventoryTab).OnPointerClick();
        then();
    });

    /// <param name="then">Happens once the list of skills is filled.</param>
    static Shot Show(string name, Func<Character> hero, Action then) => new(name, () =>
    {
        SampleCrew.Begin(ScenarioManager.Bridge);
        // The hero is created here and not earlier, after Begin. It must sit on a chair that
        // CharacterManager knows, or the manager only logs a warning and no sheet opens.
        CharacterSheetManager.Instance.OpenCharacterSheet(hero().Chair, levelUp: false);
        // Opening has marked the hero's chair; this takes the mark out of the picture.
        CharacterUI.Instance.DeselecAll();
        Sheet.CallLater(then, FillSeconds);
    });
}
