/*
 * Starts a headless game, plays slot 1 and fills the party with sample heroes, the first of whom
 * becomes the selected character; test classes inherit the shortcuts to them and to the bag. The
 * constructor starts the game before it turns to the managers, and xUnit's call of Dispose ends it
 * after each case.
 */
namespace Tests;

/// <summary>A running campaign with four heroes at the table, for the tests of items and trade.</summary>
public abstract class ItemTable : IDisposable
{
    protected ItemTable() : this(level: 5) { }

    protected ItemTable(int level, ulong seed = 5)
    {
        Game = HeadlessGame.Start(seed, startModule: Module.Story);
        Player = new(Game.World);
        SaveManager.Instance.Play(SlotGameData.Slot1, records: null);
        CharacterManager.Instance.LoadCharacters();
        foreach (var hero in SampleHeroes.Regulars(level)) CharacterManager.Instance.NewCharacter(hero);
        CharacterManager.Instance.RecoverMainCharacters(playSFX: false);
        CharacterManager.CharacterSelected = Hero;
    }

    private protected HeadlessGame Game { get; }
    private protected Player Player { get; }

    protected static InventoryManager Inventory => InventoryManager.Instance;
    protected static List<Character> Party => CharacterManager.Instance.MainCharacters;
    protected static Character Hero => Party[0];

    /// <summary>
    /// Keeps the order of the bag, so a comparison checks that too.
    /// </summary>
    protected static (string, int)[] Stacks => [.. Inventory.PlayerInventory.Select(stack => (stack.ItemID, stack.Quantity))];

    public void Dispose() => Game.Dispose();

    protected static bool Earned(string achievement) => Journey.Achievement(achievement).Unlocked;
}
