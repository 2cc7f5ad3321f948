/*
 * Sets up the game that crew tests start from and gives them short ways to heroes, tiles and
 * windows. The constructor starts a headless game, plays slot 1, fills roster, record and bag
 * through the managers and ends on the open bridge. The static shortcuts ask the managers anew at
 * each use, so nothing is held over a Restart. Whoever makes a table must dispose it, which ends
 * its game.
 */
using Engine.Scene;
using Engine.Storage;
using Engine.Ui;

namespace Tests;

/// <summary>
/// A saved campaign on the bridge:
/// the four regulars with unspent points, two sleepers, and whatever is put into the bag.
/// </summary>
sealed class CrewTable : IDisposable
{
    public CrewTable(ulong seed = 1, params string[] bag) : this(new MemoryDisk(), seed, bag)
    {
    }

    public CrewTable(IDisk disk, ulong seed = 1, params string[] bag)
    {
        Game = HeadlessGame.Start(seed, disk, Module.Story);
        // No campaign is passed, so the slot starts without one and the roster is filled by hand
        // below.
        SaveManager.Instance.Play(SlotGameData.Slot1, null);
        var record = GameManager.Instance.SlotData.PlayerData;
        Roster.LoadCharacters();
        foreach (var hero in SampleHeroes.Regulars(level: 5)) Roster.NewCharacter(hero);
        SampleCrew.AddSleepers();
        foreach (var hero in Roster.Characters)
        {
            // The hero gets the full points of race and level although the equipped skills count
            // as bought. CrewMonkeyTests adds the cost of bought skills to the points left, so its
            // sum holds only while the sample heroes' equipped skills cost nothing.
            hero.Base.Level.SkillPoints = CreationRules.SkillPoints(hero.Race, hero.Base.Level.CurrentLevel);
            hero.Combat.Skills.BoughtSkillsID = [.. hero.Combat.Skills.EquipedSkills.Keys];
            // The choices of the whole crew, sleepers included, are gathered as flags in one
            // record.
            record.SelectedClasses |= hero.Class;
            record.SelectedRoleplayers |= hero.Roleplayer;
            record.SelectedFormationTile |= hero.Formation;
        }
        record.DungeonMaster = SampleHeroes.GameMaster;
        foreach (var flag in (string[])[StoryFlags.PlayerCreated, StoryFlags.StoryStarted, HubFlags.EnableCryoChambers])
            StoryPrefs.SetBool(flag, true);
        StoryPrefs.SetInt(StoryFlags.NeededPlayers, -1);
        SampleCrew.OpenAllChairs();
        Inventory.UpdateCredits(500);
        // An ID given twice is added twice.
        foreach (var itemID in bag) Inventory.AddItemToInventory(itemID);
        CharacterUI.Instance.RoleplayerToCharacter();
        HUBManager.Open(HUB.Bridge);
        Player.Wait(1);
    }

    public HeadlessGame Game { get; }
    public World World => Game.World;
    public Player Player => new(World);

    public static CharacterManager Roster => CharacterManager.Instance;
    public static InventoryManager Inventory => InventoryManager.Instance;
    public static CharacterSheetUI Sheet => CharacterSheetManager.Instance.UI;
    public static CryoChambersManager Cryo => CryoChambersManager.Instance;
    public static SkillSheetUI SkillSheet => SkillSheetManager.Instance.UI;

    /// <summary>
    /// Single throws when no hero or more than one has the name, so names must be unique where this
    /// is used.
    /// </summary>
    public static Character Hero(string name) => Roster.Characters.Single(hero => hero.Base.CharacterName == name);

    /// <summary>
    /// Takes the skill's name without its prefix, whereas Bagged wants the whole ID, such as
    /// ITM-Soup.
    /// </summary>
    public static ItemButtonUI<Skill> Listed(string skill) => Sheet.SkillUI.Entries.Single(tile => tile.Thing!.SkillID == "SKILL-" + skill);

    public static ItemButtonUI<string> Bagged(string itemID) => Sheet.InventoryUI.Entries.Single(tile => tile.Thing == itemID);

    /// <summary>Every value that counts in a fight, as one text.</summary>
    public static string Values(CombatAttributes values) => string.Join(' ',
        values.MaxShield, values.MaxHP, values.MaxSP, values.DamageMin, values.DamageMax, values.RecoverShieldBase, values.RecoverHP,
        values.RecoverSP, values.InitiativeMin, values.InitiativeMax, values.Threat, values.CriticalBase, values.CriticalDamage,
        values.DodgeBase, Math.Round(values.Weapon, 3), Math.Round(values.Armor, 3));

    /// <summary>
    /// Hidden nodes may share the name; only the visible one counts, and there must be exactly one.
    /// </summary>
    public Node Named(string name) => World.FindAll<Node>().Single(node => node.Name == name && node.ActiveInTree);

    /// <summary>Clicks a monitor, and waits until the list of skills is filled.</summary>
    public Character OpenSheet(int chair, bool bag = false)
    {
        Player.Click($"monitor {chair}");
        Player.Wait(1);
        // The sheet is left on its skills unless the bag is asked for.
        if (bag) Player.Click("INVENTORY-TITLE");
        return CharacterManager.CharacterSelected!;
    }

    /// <summary>Scrolls the list until the tile can be seen.</summary>
    public T InView<T>(T tile) where T : Node
    {
        // A frame passes first, so that tiles made by the last click are in place before the list
        // scrolls. The tile must lie within a ScrollView.
        World.Step(Worlds.Frame);
        tile.GetAbove<ScrollView>()!.Reveal(tile);
        return tile;
    }

    public void EnterCryo()
    {
        // Needs the bridge on screen; the constructor has set the flag that enables the chambers.
        Player.Click("cryochambers");
        Player.Wait(1.5);
    }

    /// <summary>Closes the game as it is, and loads what was saved.</summary>
    public void Restart()
    {
        // Characters are loaded only after Play has brought back the campaign. No window is
        // opened, so the caller has to open one, as the monkey does.
        Game.Restart();
        SaveManager.Instance.Play(SlotGameData.Slot1, SaveManager.Instance.LoadCampaing(SlotGameData.Slot1));
        Roster.LoadCharacters();
    }

    public void Dispose() => Game.Dispose();
}
