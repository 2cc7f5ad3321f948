/*
 * Fills in the creation window or a name prompt when one is there, and otherwise clicks its way
 * towards one. IsShown also holds while a story waits for the game master or for more players, so
 * Act may find no window at all. It then tries the known buttons and the monitors of empty chairs,
 * and clicks beside them if none responds.
 */
using Engine.Time;

namespace Orvane.DevTools.Autoplay;

/// <summary>Names the game master, and fills every chair that the story opens with a hero of chance.</summary>
sealed class CreationPlay(Hands hands, Chance chance) : IScreenPlay
{
    const int MostPages = 4;

    /// <summary>
    /// Their count is also the party size at which HasFreeChair stops, so another name here would
    /// also ask for another hero.
    /// </summary>
    static readonly string[] names = ["Wanda", "Bruno", "Zofia", "Ugga"];

    public bool IsShown => CharacterCreationManager.Instance.UI.IsOpen || TextInputManager.Instance.IsWaiting
        || GameManager.Instance.ActiveManager is CryoChambersManager || IsAwaited;

    /// <summary>The last chair is free, and a hero for it is made in the cryo chambers.</summary>
    public static bool HasFreeChair => Party.MainCharacters.Count < names.Length && StoryPrefs.GetBool(CryoFlags.EnableChair1);

    static CharacterManager Party => CharacterManager.Instance;

    /// <summary>A story waits for the game master, or for somebody to sit down.</summary>
    static bool IsAwaited => StoryManager.Instance.HasStoryPlaying
        && (GameManager.Instance.SlotData.PlayerData.DungeonMaster == null || !StoryPrefs.GetBool(StoryFlags.PlayerCreated)
            || StoryPrefs.GetInt(StoryFlags.NeededPlayers) > Party.MainCharacters.Count);

    public void Act()
    {
        var creation = CharacterCreationManager.Instance.UI;
        if (creation.IsOpen || hands.Player.CanClick("done") || hands.Player.CanClick("GENERAL-INPUT-CONFIRM"))
        {
            hands.Player.Wait(.5);
            if (creation.IsOpen) hands.Read(creation.Canvas);
            hands.Player.Type(FreeName());
            if (creation.IsOpen) LeafThroughCards(creation);
            hands.Try("done", "GENERAL-INPUT-CONFIRM");
            return;
        }
        // The index is taken before the filter, so with the first two chairs filled the third is
        // still "monitor 3".
        var emptyChairs = Chairs.All.Index().Where(chair => !Party.HasCharacterInChair(chair.Item))
            .Select(chair => $"monitor {chair.Index + 1}");
        if (!hands.Try(["GENERAL-OK", "create", .. emptyChairs, "leave"])) hands.Player.ClickBeside();
    }

    /// <summary>
    /// With 5 characters the numbers run from 2 to 7, one name more than there are characters, so
    /// they can't use up the list.
    /// </summary>
    static string FreeName() => names.Concat(Enumerable.Range(2, Party.Characters.Count + 1).Select(number => $"Wanda {number}"))
        .First(name => !Party.IsNameTaken(name));

    void LeafThroughCards(CharacterCreationUI creation)
    {
        foreach (var card in creation.Canvas.GetAllBelow<CharacterCreationInformationBox>().ToArray())
        {
            // One arrow is picked per card, so its pages all turn the same way.
            var arrow = chance.Pick([.. card.GetAllBelow<ArrowButtonUI>()]);
            for (var pages = chance.Int(0, MostPages); pages > 0; pages--)
            {
                hands.Try(arrow, "leaf");
                hands.Read(card);
            }
        }
    }
}
