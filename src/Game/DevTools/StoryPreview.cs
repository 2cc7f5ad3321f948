using Engine.Flow;
using Engine.Scene;
using Engine.Time;

namespace Orvane.DevTools;

/// <summary>Plays one story from any point, in a slot that players are never offered.</summary>
public static class StoryPreview
{
    /// <summary>What each of the regulars is good at, so that every answer finds somebody.</summary>
    static readonly BaseAttribute[] strengths = [BaseAttribute.SENSE, BaseAttribute.POWER, BaseAttribute.MIND, BaseAttribute.BODY];

    /// <summary>Begins the story as soon as all managers are there. Without a block it is any of the entry blocks.</summary>
    public static void Open(World world, string id, string block = "")
    {
        GameStart.Begin(world, "table");
        world.Persistent.AddChild(new SceneObject("Story preview")).Add(new Opening(id, block));
    }

    /// <summary>The whole story on one page: who says what, and what leads where.</summary>
    public static string Read(string id) =>
        new World().Get<Flowcharts>().Read(StoryManager.PathOf(id))!.Describe();

    /// <summary>Plays a story at the table that it needs: an empty one when people still have to sit down in it.</summary>
    /// <param name="withStarMap">The ship waits in the first star system, so that the game can be played on after the story.</param>
    /// <param name="flags">What happened before, as "flag=value".</param>
    public static void Play(string id, string block, int heroes = 4, bool withStarMap = false, IEnumerable<string>? flags = null)
    {
        var story = World.Current.Get<Flowcharts>().Read(StoryManager.PathOf(id));
        if (story?.Blocks.Any(part => IsPlayed(part) && part.Commands.OfType<CommandSkeinRoleplayerCreation>().Any()) == true) ClearTable();
        else SetTable(heroes);
        SampleMissions.PrepareFor(id);
        foreach (var flag in flags ?? []) SetFlag(flag.Split('=')[0], flag[(flag.IndexOf('=') + 1)..]);
        if (story != null && NeedsCousin(story)) CousinController.Instance.EnableCousin(true);
        if (withStarMap) CommandNewGameLoad.LoadFirstSystem(BeginAboard);
        else Begin();

        void BeginAboard()
        {
            SpaceTravelManager.Instance.CloseWindow();
            HUBManager.Instance.CloseCurrentHUB();
            Begin();
        }

        void Begin()
        {
            ScenarioManager.Instance.ChangeScenario("Room", doAnimatedTransition: false);
            StoryManager.Instance.StartScriptSkein(id, block);
        }

        bool IsPlayed(Block part) => block == "" ? part.Name.Contains("Start") : part.Name == block;
    }

    /// <summary>A new campaign with a game master and up to four players, each of whom is good at something else.</summary>
    public static void SetTable(int heroes = 4)
    {
        ClearTable();
        SeatUpTo(heroes);
        SeatMaster();
        // A story that starts a fight needs a mission, which remembers where it goes on.
        GameManager.Instance.SlotData.CampaignData.MainMission = new("QUEST_DEFAULT", "QUEST_DEFAULT");
    }

    /// <summary>Seats regulars until that many are there, on the chairs that a campaign gives them.</summary>
    public static void SeatUpTo(int heroes)
    {
        var chairs = Chairs.All.Skip(heroes < 4 ? 1 : 0).ToArray();
        for (var next = CharacterManager.Instance.Characters.Count; next < heroes; next++)
            Seat(SampleHeroes.Regulars()[next].CharacterName!, chairs[next]);
    }

    /// <summary>Whether a flag is a truth, a number or a text shows in its value.</summary>
    public static void SetFlag(string key, string value)
    {
        if (bool.TryParse(value, out var answer)) StoryPrefs.SetBool(key, answer);
        else if (int.TryParse(value, out var number)) StoryPrefs.SetInt(key, number);
        else StoryPrefs.SetString(key, value);
    }

    public static void SeatMaster()
    {
        var master = DungeonMasterManager.Instance;
        master.UI.RandomDungeonMaster();
        master.UI.DMName = "Nana Quark";
        master.Done();
        master.UI.ShowTable(true);
    }

    /// <summary>A new campaign to which nobody has come yet.</summary>
    public static void ClearTable()
    {
        SaveManager.Instance.Play(SlotGameData.Test, records: null);
        CharacterManager.Instance.LoadCharacters();
    }

    /// <summary>Seats the next of the regulars under any name.</summary>
    public static void Seat(string name, ChairTable chair)
    {
        var party = CharacterManager.Instance;
        var next = party.Characters.Count;
        var hero = SampleHeroes.Regulars()[next];
        (hero.CharacterName, hero.Chair) = (name, chair);
        var attributes = hero.Combat.Attributes;
        (attributes.Power, attributes.Body) = (Points(BaseAttribute.POWER), Points(BaseAttribute.BODY));
        (attributes.Mind, attributes.Sense) = (Points(BaseAttribute.MIND), Points(BaseAttribute.SENSE));
        party.NewCharacter(hero);
        party.RecoverCharacter(party.Characters[^1]);
        party.SetCharacterDialogVariables();

        int Points(BaseAttribute attribute) => attribute == strengths[next] ? 6 : 2;
    }

    /// <summary>Mila speaks in it, and it is not the story that brings her to the table.</summary>
    static bool NeedsCousin(Flowchart story)
    {
        var commands = story.Blocks.SelectMany(part => part.Commands).ToArray();
        return commands.Any(command => command is CommandSkeinChat { chatTarget: ChatTarget.Cousin })
            && !commands.Any(command => command is CommandSetCousin { enable: true });
    }

    sealed class Opening(string id, string block) : Component
    {
        protected override void OnBegin() => Run(Open());

        IEnumerator<Wait> Open()
        {
            yield return Wait.Till(() => StoryManager.SingletonInScene && World.Find<BigBang>() == null);
            Play(id, block, withStarMap: true);
            Owner.Destroy();
        }
    }
}
