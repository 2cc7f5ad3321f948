/*
 * Supplies the gallery with shots of a question in its various states. Ask sets up a sample
 * campaign with a party, a game master and credits, and then starts the question. Roll and the
 * last shot go on from there by clicking an answer, which they find by its name among the buttons
 * of the current world.
 */
using Engine.Scene;
using Engine.Ui;
using Orvane.DevTools;

namespace Orvane.Events;

/// <summary>A question of the game master on each of its pages.</summary>
public sealed class QuestionExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        new("answers", () => Ask("ROOM_MACHINE")),
        new("who answers", () =>
        {
            Ask("ROOM_MACHINE");
            SpaceEventManager.Instance.CallLater(() => PointAt(Answer(Options.OptionA)), .5f);
        }),
        new("an answer without a die", () => Ask("ROOM_PULL")),
        new("empty room", () => Ask("ROOM_UNDRAWN")),
        new("passed", () => Roll("ROOM_MACHINE", difficulty: 1)),
        new("failed", () => Roll("ROOM_CUPBOARD", difficulty: 40)),
        new("result", () =>
        {
            Ask("ROOM_MACHINE", credits: 50);
            Click(Options.OptionD);
        }),
    ];

    static void Ask(string id, int credits = 0, int? difficulty = null)
    {
        GalleryCampaign.Begin("engine-room");
        GalleryCampaign.Party();
        DungeonMasterManager.Instance.UI.LoadDungeonMasterSprites(SampleHeroes.GameMaster);
        StoryPrefs.SetString(StoryFlags.MasterName, "Nana Quark");
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, 2);
        GameManager.Instance.SlotData.InventoryData.Credits = credits;
        // This changes the row in the loaded table itself, so it must come before the question
        // starts, and the new difficulty stays in that table afterwards.
        if (difficulty != null) SpaceEventManager.Instance.SpaceEvent.GetLogicData(id)!.Difficulty = difficulty.Value;
        SpaceEventManager.Instance.StartBeside(id, () => { });
    }

    /// <summary>
    /// A roll passes when die, attribute and bonus together reach the difficulty, so 1 asks for
    /// next to nothing and 40 for a very high sum.
    /// </summary>
    static void Roll(string id, int difficulty)
    {
        Ask(id, difficulty: difficulty);
        Click(Options.OptionC);
    }

    static void Click(Options option) => Answer(option).OnPointerClick();

    /// <summary>
    /// The button's name must equal the option's enum name; without such a button, First throws.
    /// </summary>
    static ButtonBase Answer(Options option) => World.Current.FindAll<ButtonBase>().First(answer => answer.Name == option.ToString());
}
