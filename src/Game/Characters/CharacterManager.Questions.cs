/// <summary>What the rest of the game asks about the party.</summary>
public sealed partial class CharacterManager
{
    public bool IsPlayerAlive => MainCharacters.Any(character => !character.Combat.IsDead);

    /// <summary>The party's threat. In a battle the companions count, too.</summary>
    public int TotalThreat => GroundCombatManager.Instance is { IsInCombat: true } battle
        ? battle.FightersLeft.Sum(fighter => fighter.Attributes.Threat)
        : MainCharacters.Sum(character => character.Combat.TotalAttributes.Threat);

    public Character? CharacterChair(ChairTable chair) => MainCharacters.Find(character => character.Chair == chair);

    public bool HasCharacterInChair(ChairTable chair) => CharacterChair(chair) != null;

    /// <summary>
    /// Turn order, answers and stories know heroes by name. Sleepers may come back to the table and count, and so does the game
    /// master, who speaks beside them.
    /// </summary>
    public bool IsNameTaken(string name) => Characters.Select(character => character.Base.CharacterName)
        .Append(StoryPrefs.GetString(StoryFlags.MasterName))
        .Any(taken => string.Equals(taken?.Trim(), name.Trim(), StringComparison.OrdinalIgnoreCase));

    /// <summary>The next one to the right or left, once around the table.</summary>
    public Character? GetNextCharacterChair(ChairTable chair, bool right)
    {
        var seats = Chairs.All.Length;
        var place = Chairs.All.IndexOf(chair);
        for (var step = 1; step < seats; step++)
        {
            var next = (place + (right ? step : -step) + 2 * seats) % seats;
            if (CharacterChair(Chairs.All[next]) is { } neighbour) return neighbour;
        }
        return null;
    }

    public Character? CharacterFromClass(Classes characterClass, ChairTable chairBlock) =>
        Outside(chairBlock).FirstOrDefault(character => character.Class == characterClass);

    public Character? CharacterFromRoleplayer(RoleplayerType characterRoleplayer, ChairTable chairBlock) =>
        Outside(chairBlock).FirstOrDefault(character => character.Roleplayer == characterRoleplayer);

    public ChairTable CharacterChairFromClass(Classes characterClass, ChairTable chairBlock) =>
        CharacterFromClass(characterClass, chairBlock)?.Chair ?? ChairTable.NONE;

    /// <summary>A tie goes to the hero who was seated first.</summary>
    public Character? HighestChracterWith(BaseAttribute attribute, ChairTable chairBlock) =>
        Outside(chairBlock).MaxBy(character => character.BaseAttributes.GetBaseAttribute(attribute));

    /// <summary>A tie goes to the hero who was seated last, so that highest and lowest are rarely the same.</summary>
    public Character? LowestChracterWith(BaseAttribute attribute, ChairTable chairBlock) =>
        Outside(chairBlock).Reverse().MinBy(character => character.BaseAttributes.GetBaseAttribute(attribute));

    public ChairTable HighestChracterChairWith(BaseAttribute attribute, ChairTable chairBlock) =>
        HighestChracterWith(attribute, chairBlock)?.Chair ?? ChairTable.NONE;

    public ChairTable LowestChracterChairWith(BaseAttribute attribute, ChairTable chairBlock) =>
        LowestChracterWith(attribute, chairBlock)?.Chair ?? ChairTable.NONE;

    public List<Character> GetCharactersOrderedByChair() => [.. MainCharacters.OrderBy(character => character.Chair)];

    public int GetCharactersTotalTypeAttribute(BaseAttribute attribute) =>
        MainCharacters.Sum(character => character.BaseAttributes.GetBaseAttribute(attribute));

    /// <summary>
    /// Without its fraction: levels 3, 4 and 4 make 3. At an empty table the sleepers count, so that new heroes are as good as the
    /// old ones; without any it is 1.
    /// </summary>
    public int GetAverageCharactersLevel()
    {
        var party = MainCharacters.Count > 0 ? MainCharacters : Characters;
        return party.Count == 0 ? 1 : Math.Clamp(party.Sum(character => character.Base.Level.CurrentLevel) / party.Count, 1, 999);
    }

    /// <summary>The party without those on the blocked chairs.</summary>
    IEnumerable<Character> Outside(ChairTable chairBlock) =>
        MainCharacters.Where(character => (character.Chair & chairBlock) == 0);
}
