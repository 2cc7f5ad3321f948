using System.Numerics;
using Engine.Scene;

namespace Orvane.Story;

/// <summary>Finds out who at the table speaks a line.</summary>
static class Speakers
{
    const ChairTable Nobody = ChairTable.NONE;

    /// <summary>The first player from the left for the first chair, and so on. With fewer players the first one stands in.</summary>
    public static Character? At(ChairTable chair) => InOrder(BitOperations.Log2((uint)chair));

    static Character? InOrder(int place)
    {
        var seated = CharacterManager.Instance.MainCharactersByChair;
        return place < seated.Count ? seated[place] : seated.FirstOrDefault();
    }

    /// <summary>A place at the table for every target that names a player by a rule; all others stay what they are.</summary>
    public static ChatTarget Resolve(ChatTarget target)
    {
        var party = CharacterManager.Instance;
        if (party.MainCharacters.Count == 0) return IsSelector(target) ? ChatTarget.BoxCenter : target;

        var awake = Awake();
        if (target is ChatTarget.Character3Combat or ChatTarget.Character4Combat && awake.Count > 0)
        {
            var fighter = awake.Find(hero => hero.Chair == Chairs.All[target - ChatTarget.Character1Combat]) ?? awake[0];
            return ChatTarget.Character1Combat + Chairs.All.IndexOf(fighter.Chair);
        }

        var chair = ChairOf(target);
        if (chair == Nobody && IsSelector(target)) chair = World.Current.Dice.Pick(awake.Count > 0 ? awake : party.MainCharacters).Chair;
        if (chair == Nobody) return target;
        var place = ChatManager.Instance.GerChatTargetFromChair(chair);
        return target == ChatTarget.RandomCharacterCombat ? ChatTarget.Character1Combat + (place - ChatTarget.Character1) : place;
    }

    /// <summary>The chair of whoever a rule names; none if nobody fits, or for a place that is no chair.</summary>
    public static ChairTable ChairOf(ChatTarget target)
    {
        var party = CharacterManager.Instance;
        return target switch
        {
            >= ChatTarget.Character1 and <= ChatTarget.Character4 => InOrder(target - ChatTarget.Character1)?.Chair ?? Nobody,
            ChatTarget.HighestMind => ChairFor(BaseAttribute.MIND),
            ChatTarget.HighestBody => ChairFor(BaseAttribute.BODY),
            ChatTarget.HighestSense => ChairFor(BaseAttribute.SENSE),
            ChatTarget.HighestPower => ChairFor(BaseAttribute.POWER),
            ChatTarget.LowestMind => party.LowestChracterChairWith(BaseAttribute.MIND, Nobody),
            ChatTarget.LowestBody => party.LowestChracterChairWith(BaseAttribute.BODY, Nobody),
            ChatTarget.LowestSense => party.LowestChracterChairWith(BaseAttribute.SENSE, Nobody),
            ChatTarget.LowestPower => party.LowestChracterChairWith(BaseAttribute.POWER, Nobody),
            >= ChatTarget.Android and <= ChatTarget.Sniper => party.CharacterChairFromClass(Enum.Parse<Classes>(target.ToString()), Nobody),
            _ => Nobody,
        };
    }

    /// <summary>Whoever has answered for an attribute says what follows from it, too. Until then it is whoever is best at it.</summary>
    static ChairTable ChairFor(BaseAttribute attribute)
    {
        var (party, answerer) = (CharacterManager.Instance, StoryPrefs.GetString(StoryFlags.Answerer(attribute)));
        return party.MainCharacters.Find(hero => hero.Base.CharacterName is { } name && name == answerer)?.Chair
            ?? party.HighestChracterChairWith(attribute, Nobody);
    }

    /// <summary>The heroes who can talk in a battle: whoever lies knocked out leaves that to the others.</summary>
    static List<Character> Awake() => GroundCombatManager.Instance is { IsInCombat: true } battle
        ? [.. battle.FightersLeft.OfType<FighterCharacter>().Where(hero => !hero.IsDead).Select(hero => hero.Character!)]
        : [];

    static bool IsSelector(ChatTarget target) => target
        is >= ChatTarget.HighestMind and <= ChatTarget.RandomCharacter
        or ChatTarget.Character1Combat or ChatTarget.Character2Combat or ChatTarget.RandomCharacterCombat
        or >= ChatTarget.LowestMind and <= ChatTarget.LowestPower;
}
