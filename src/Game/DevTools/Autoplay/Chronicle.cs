using Engine.Scene;
using Orvane.GroundCombat.Commands;

namespace Orvane.DevTools.Autoplay;

/// <summary>A ground battle or a duel that was fought to its end.</summary>
/// <param name="Name">The story that began it, or else what the party was doing.</param>
/// <param name="Health">The share of hit points, or of the hull, that was left.</param>
public sealed record FightRecord(string Name, bool IsDuel, bool IsStory, float Level, bool Won, bool Fled, float Health);

/// <summary>What happened in one episode. Level and reputation are those at its end.</summary>
public sealed class EpisodeRecord
{
    public float Level { get; set; }
    public int Reputation { get; set; }
    public int CreditsEarned { get; set; }
    public List<FightRecord> Fights { get; init; } = [];

    public EpisodeRecord Copy() =>
        new() { Level = Level, Reputation = Reputation, CreditsEarned = CreditsEarned, Fights = [.. Fights] };
}

/// <summary>Looks at every frame of an adventurer's games, and writes down what became of the party.</summary>
public sealed class Chronicle
{
    readonly HashSet<string?> shownObjectives = [];
    int? credits;
    string story = "";
    float health;

    /// <summary>The game time that has passed.</summary>
    public double Seconds { get; private set; }

    public List<EpisodeRecord> Episodes { get; } = [new()];

    /// <summary>The objectives of the main mission, in the order in which they came.</summary>
    public List<string> Road { get; } = [];

    /// <summary>The id of each story, whenever it began.</summary>
    public List<string> Stories { get; } = [];

    /// <summary>Where the way of a mission was neither lit nor pinned.</summary>
    public SortedSet<string> Unmarked { get; } = [];

    /// <summary>What a popup called done, although neither a popup nor the hub had ever asked for it.</summary>
    public SortedSet<string> DoneUnasked { get; } = [];

    public int Breaks { get; private set; } = -1;
    public IEnumerable<FightRecord> Fights => Episodes.SelectMany(episode => episode.Fights);

    public int FightsWon => Fights.Count(fight => fight.Won);

    /// <summary>The fight that is going on. One that is tried again has the same name.</summary>
    public FightRecord? Fight { get; private set; }

    /// <summary>Changes whenever a mission moves on.</summary>
    public MissionSteps Progress { get; private set; }

    /// <summary>A story of the main road or of a class mission.</summary>
    public static bool IsChapter(string story) => story.StartsWith("EP") || story.StartsWith("CLASS_");

    public void Watch(World world)
    {
        (credits, Fight, story) = (null, null, "");
        Breaks++;
        world.At(Stage.Drawing, () =>
        {
            Seconds += world.Clock.FrameTime;
            if (SaveManager.SingletonInScene && SaveManager.Instance.Slot != SlotGameData.None) Look();
        });
    }

    void Look()
    {
        var (episode, party) = (Episodes[^1], CharacterManager.Instance.MainCharacters);
        episode.CreditsEarned += Math.Max(0, InventoryManager.Instance.Credits - credits ?? 0);
        credits = InventoryManager.Instance.Credits;
        episode.Reputation = GameManager.Instance.SlotData.CampaignData.Reputation;
        if (party.Count > 0) episode.Level = (float)party.Average(hero => hero.Base.Level.CurrentLevel);

        Progress = MissionSteps.Now;
        if (Adventurer.Objective != "" && Adventurer.Objective != Road.LastOrDefault()) Road.Add(Adventurer.Objective);

        if (StoryManager.Instance.CurrentFlowchart is { } told && StoryManager.IdOf(told) is var id && id != story && Fight == null)
            Stories.Add(story = id);
        if (HUBManager.Instance.UI.IsOpen && !StoryManager.Instance.HasStoryPlaying)
        {
            story = "";
            // Only now: the purse that comes with the tick belongs to the episode that it ends.
            if (StoryPrefs.GetInt(StoryFlags.CurrentEpisode) > Episodes.Count) Episodes.Add(new());
        }
        LookAtObjectives();
        LookAtFight();
    }

    void LookAtObjectives()
    {
        var popup = MissionStartManager.Instance.UI;
        if (popup.IsOpen)
        {
            if (popup.DoneObjective is { Length: > 0 } done && !shownObjectives.Contains(done)) DoneUnasked.Add($"{done} in {story}");
            shownObjectives.Add(popup.NextObjective);
        }
        else if (HUBManager.Instance.UI.IsOpen && !StoryManager.Instance.HasStoryPlaying)
            shownObjectives.UnionWith([Progress.Main, Progress.Class, Progress.Side]);
    }

    void LookAtFight()
    {
        var (battle, duel) = (GroundCombatManager.Instance, SpaceCombatManager.Instance);
        if (battle.IsInCombat || duel.IsFighting)
        {
            Fight ??= Begun(isDuel: duel.IsFighting);
            var heroes = CharacterManager.Instance.MainCharacters;
            health = Fight.IsDuel ? duel.PlayerSpaceship.Attributes.HP.CurrentPercent
                : DamageRules.ShareOfHealth(heroes.Select(hero => (hero.HP, hero.Combat.TotalAttributes.MaxHP)));
        }
        else if (Fight != null && GameManager.Instance.ActiveManager is ResultManager result)
        {
            Episodes[^1].Fights.Add(Fight with { Won = result.Result == ResultType.Victory, Fled = result.Flee, Health = health });
            Fight = null;
        }
    }

    /// <summary>A chapter may have several fights; they are told apart by their first monster.</summary>
    FightRecord Begun(bool isDuel)
    {
        var isStory = IsChapter(story);
        var foe = isDuel ? "duel" : GroundCombatManager.Instance.FightersRight.OfType<FighterEnemy>().First().ID.Replace("ENEMY-", "");
        var kind = isDuel ? "duel" : GroundCombatManager.Instance.HuntElitePresent ? "leader" : "fight";
        var name = isStory ? $"{story} {foe}" : $"{Progress.Side ?? Progress.Class ?? Progress.Main} {kind}";
        return new(name, isDuel, isStory, Episodes[^1].Level, Won: false, Fled: false, Health: 1);
    }
}
