/*
 * Offers two sorts of shots, each built only when its delegate runs. Crowd works on the shared
 * managers: it seats a party, sets the scenery and then fills the three places for figures.
 * MoodSheet instead returns a node of its own, filled with pictures that Guest, Hero, Master or
 * FigurePicture.Player make from a list of names or values.
 */
using Engine.Drawing;
using Engine.Ui;
using Orvane.DevTools;

namespace Orvane.Story;

/// <summary>The stage at its fullest, and the moods on every kind of face.</summary>
public sealed class StageExhibit : Exhibit
{
    static readonly string[] guests =
        ["Val", "Queuer", "Ohm", "Oran", "Seth", "Dalia", "Couple", "Regina", "Barrel", "Foreman", "Pilot"];

    /// <summary>
    /// The enum's zero value is left out, so a new player type joins the sheets by itself.
    /// </summary>
    static readonly RoleplayerType[] players = [.. Enum.GetValues<RoleplayerType>().Where(player => player != default)];

    public override IEnumerable<Shot> Shots =>
    [
        new("two heroes", () => Crowd(2, "ShortStay", "NPC_Barrel")),
        new("three heroes", () => Crowd(3, "ShortStay", "NPC_Oran")),
        new("four heroes", () => Crowd(4, "ShortStay", "NPC_Foreman")),
        new("four heroes, the cousin and a ship", () => Crowd(4, "ShortStay", "Things/NPC_Ridod", cousin: true)),
        new("at home with the cousin", () => Crowd(4, "Room", "NPC_Dalia", cousin: true)),
        new("the cousin between stories", () => Crowd(4, ScenarioManager.Bridge, null, cousin: true)),
        new("crowded, in a heavy scenery", () => Crowd(4, "LAIR_MEAT_A_BALL_REX_1", "NPC_Oran", cousin: true)),
        new("crowded, under an overlay", () => Crowd(4, "Backlog", "NPC_Oran", cousin: true)),
        new("the scenery changes", () =>
        {
            // Crowd sets its scenery without a transition, so the animated change that follows
            // starts from a finished stage.
            Crowd(4, "ShortStay", "NPC_Oran", cousin: true);
            ScenarioManager.Instance.ChangeScenario("LAIR_MEAT_A_BALL_REX_1", doAnimatedTransition: true);
        }) { Seconds = .2 },
        Shot.Of("moods", () => MoodSheet([.. guests.Select(Guest)])),
        Shot.Of("moods of heroes", () => MoodSheet([.. players.Select(Hero)])),
        Shot.Of("moods of players", () => MoodSheet([.. players.Select(FigurePicture.Player)])),
        Shot.Of("moods of game masters", () => MoodSheet([.. MasterPictures.Parts("Head").Select(Master)])),
    ];

    /// <summary>
    /// The remainder is taken before the shift, so the race is one of five single bits: player 6
    /// gives 1 &lt;&lt; 1, which is 2.
    /// </summary>
    static FigurePicture Hero(RoleplayerType player) =>
        FigurePicture.Hero(SampleHeroes.Make("", default, default, player, Classes.Medtech, (Races)(1 << (int)player % 5)).Roleplaying);

    static FigurePicture Master(string head) =>
        FigurePicture.Master(new() { CurrentHead = head, CurrentBody = "cardigan", CurrentChair = "throne", CurrentAddOn = "duck" });

    static void Crowd(int heroes, string place, string? middle, bool cousin = false)
    {
        GalleryCampaign.Begin("");
        CharacterUI.Instance.Table.Seat(SampleHeroes.GameMaster);
        // Four heroes are the first four regulars; a smaller party leaves out the first, so two
        // are the second and third.
        foreach (var hero in SampleHeroes.Regulars().Skip(heroes < 4 ? 1 : 0).Take(heroes)) CharacterManager.Instance.NewCharacter(hero);
        StoryPrefs.SetBool(CousinController.Flag, cousin);
        ScenarioManager.Instance.ChangeScenario(place, doAnimatedTransition: false);
        var story = StoryManager.Instance;
        // Without a middle figure the side places stay empty too, which gives the stage between
        // stories.
        if (middle == null) return;
        story.NPCLeft.ShowNPC("NPC_Pilot", "sad", 0, 0, isHologram: false, instant: true);
        story.NPCCenter.ShowNPC(middle, "glad", 0, 0, isHologram: false, instant: true);
        story.NPCRight.ShowNPC("NPC_ValInsect", "cross", 0, 0, isHologram: false, instant: true);
    }

    /// <summary>
    /// StoryNPC.LookOf works out the waist from the face; here all guests share the fixed point
    /// (160, 400), and none counts as a thing.
    /// </summary>
    static FigurePicture Guest(string name) =>
        new(PictureLibrary.Shipped.Need(StoryNPC.NPCPath + "NPC_" + name), 0.15f, new(160, 400));

    /// <summary>A column for each figure, a row for each mood.</summary>
    static Node MoodSheet(IReadOnlyList<FigurePicture> people)
    {
        var sheet = new Node();
        foreach (var (column, look) in people.Index())
        {
            foreach (var (row, mood) in Moods.WithFace.Index())
            {
                // The copy brings each kind of figure to the same scale and leaves the look in the
                // list as it was for the next row.
                var figure = new SeatedFigure { Look = look with { Scale = 0.15f }, Mood = mood };
                // Columns are as wide as their step of 38, so eleven guests run from -211 to 169;
                // rows step down by 66 and leave 2 between figures 64 high.
                sheet.AddChild(figure).At(column * 38 - 211, 99 - row * 66, 38, 64);
            }
        }
        return sheet;
    }
}
