using Engine.Scene;
using Engine.Storage;

/// <summary>
/// The heroes of the campaign and their chairs.
/// Queries, experience and healing, and companions are in the other files of this class.
/// </summary>
public sealed partial class CharacterManager : Singleton<CharacterManager>
{
    SceneObject container = null!;
    Character? selected;
    PlayerData? loaded;

    /// <summary>The hero whose sheet is open.</summary>
    public static Character? CharacterSelected
    {
        get => Instance.selected is { Alive: true } character ? character : null;
        set => Instance.selected = value;
    }

    /// <summary>The party, in the order in which it sat down.</summary>
    public List<Character> MainCharacters { get; } = [];

    /// <summary>The party from the first chair to the last, as of the last change of seats.</summary>
    public List<Character> MainCharactersByChair { get; private set; } = [];

    public Dictionary<Classes, Character> MainCharactersByClass { get; } = [];

    /// <summary>Everybody, also those who sleep in the cryo chambers.</summary>
    public List<Character> Characters { get; } = [];

    static PlayerData? PlayerData => GameManager.Instance.SlotData?.PlayerData;

    public void LoadCharacters()
    {
        Clear();
        if (PlayerData is not { } player) return;
        foreach (var record in player.CharactersData ?? []) NewCharacter(record);
        loaded = player;
        SetCharacterDialogVariables();
    }

    public void Clear()
    {
        foreach (var character in MainCharacters) CharacterUI.Instance.RemoveMainCharacter(character);
        foreach (var character in Characters) character.Owner.Destroy();
        Characters.Clear();
        MainCharacters.Clear();
        MainCharactersByClass.Clear();
        MainCharactersByChair.Clear();
        loaded = null;
    }

    /// <summary>Creates a hero from a copy of the record, and seats it if the record names a chair.</summary>
    public void NewCharacter(CharacterBase p_characterBase)
    {
        var character = container.AddChild(new SceneObject()).Add<Character>();
        character.Base = RecordXml.Copy(p_characterBase);
        character.Setup();
        Characters.Add(character);
        character.Owner.Name = $"[CHAR] Character {Characters.Count}";
        if (character.Chair != ChairTable.NONE) JoinParty(character);

        if (Enum.GetValues<BaseAttribute>().Any(attribute => character.BaseAttributes.GetBaseAttribute(attribute) == 9))
            AchievementsManager.Instance.UpdateAchievementValue("munchkin", -1);
    }

    /// <summary>Takes a hero out of the cryo chambers and seats it, fully recovered.</summary>
    public void AddCharacterByChair(Character character, ChairTable chair)
    {
        character.Chair = chair;
        character.Formation = FreeTile();
        if (PlayerData is { } player) player.SelectedFormationTile |= character.Formation;
        RecoverCharacter(character);
        JoinParty(character);
    }

    /// <summary>Sends whoever sits there to the cryo chambers.</summary>
    public void RemoveCharacterByChair(ChairTable chair)
    {
        if (CharacterChair(chair) is not { } character) return;
        CharacterUI.Instance.RemoveMainCharacter(character);
        MainCharactersByClass.Remove(character.Class);
        MainCharacters.Remove(character);
        if (PlayerData is { } player) player.SelectedFormationTile &= ~character.Formation;
        character.Formation = FormationTile.NONE;
        character.Chair = ChairTable.NONE;
    }

    /// <summary>
    /// Deletes a hero. The gadgets are returned last, because that saves: a save in between would keep both the gadgets
    /// and the hero who wore them.
    /// </summary>
    public void DeleteCharacter(Character character)
    {
        if (!Characters.Remove(character)) return;
        character.Owner.Destroy();
        if (PlayerData is { } player)
        {
            player.SelectedClasses &= ~character.Class;
            player.SelectedRoleplayers &= ~character.Roleplayer;
            player.SelectedFormationTile &= ~character.Formation;
        }
        foreach (var gadget in character.Combat.Inventory.EquippedGadgets.Where(id => !string.IsNullOrEmpty(id)))
            InventoryManager.Instance.AddItemToInventory(gadget);
    }

    /// <summary>Sets the story flags that name the hero with the most and the least of each attribute, and tell of a full table.</summary>
    public void SetCharacterDialogVariables()
    {
        if (MainCharacters.Count > 0)
        {
            foreach (var attribute in Enum.GetValues<BaseAttribute>())
            {
                StoryPrefs.SetString(StoryFlags.BestPlayer(attribute),
                    HighestChracterWith(attribute, ChairTable.NONE)?.Base.CharacterName ?? "");
                StoryPrefs.SetString(StoryFlags.WorstPlayer(attribute),
                    LowestChracterWith(attribute, ChairTable.NONE)?.Base.CharacterName ?? "");
            }
            MainCharactersByChair = GetCharactersOrderedByChair();
        }
        var isFull = MainCharacters.Count == Chairs.All.Length;
        StoryPrefs.SetBool(StoryFlags.FullTable, isFull);
        if (isFull) AchievementsManager.Instance.UpdateAchievementValue("fullsquad", -1);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        container = Owner.AddChild(new SceneObject("Characters"));
        SaveManager.Instance.SavingPlayer.Add(SaveCharacters);
        AchievementsManager.Instance.Unlocked.Add(() => AddAttributesAchiever(1));
    }

    /// <summary>Writes the heroes into the record they were loaded from. Any other record is left alone.</summary>
    void SaveCharacters(PlayerData player)
    {
        if (player == loaded) player.CharactersData = [.. Characters.Select(character => character.Base)];
    }

    void JoinParty(Character character)
    {
        MainCharacters.Add(character);
        MainCharactersByClass[character.Class] = character;
        CharacterUI.Instance.NewMainCharacter(character);
        StoryPrefs.SetInt(StoryFlags.AverageLevel, GetAverageCharactersLevel());
    }
}
