using Engine.Time;
using MapNode = Orvane.TravelSystem.Graph.Node;

namespace Orvane.DevTools.Autoplay;

/// <summary>Where an adventurer is going: after a mission, or on an errand of its own to one spot of a planet.</summary>
public sealed record Goal(MissionInfo? Mission, string Planet = "", string Spot = "")
{
    public IEnumerable<string> Places => Mission?.GetTargetLocationNames() ?? [Planet];

    /// <summary>It lies on the ground of that planet; ships to be intercepted only fly near theirs.</summary>
    public bool IsOn(string? planet) => Mission?.Type != MissionType.Intercept && Places.Contains(planet);

    public override string ToString() => Mission?.CurrentObjective ?? $"{Planet}/{Spot}";
}

/// <summary>What an adventurer means to do next: visit a weapon master, take a mission, or follow one.</summary>
public sealed class Agenda(Habits habits, Chance chance, Chronicle chronicle)
{
    const int LastEpisode = 6, SideMissionsAnEpisode = 2, MostDefeats = 4;

    /// <summary>How many upgrades the party must be able to pay for before it makes a journey for them.</summary>
    const int WorthAJourney = 4;

    /// <summary>A side mission's planet should not be more levels below the party, nor above it.</summary>
    const int MostBelow = 5, MostAbove = 1;

    /// <summary>Below these shares of hit points and energy a party rests before it goes on.</summary>
    const float Hurt = .65f, Tired = .35f;

    readonly HashSet<string> done = [];
    readonly Dictionary<string, Goal> smiths = [];
    readonly Dictionary<MissionSteps, bool> whims = [];
    readonly List<(int Episode, string Client)> taken = [];

    /// <summary>Types for which the composer had no planet within reach, and how far the main road had come.</summary>
    readonly HashSet<(string Type, int Steps)> vainLooks = [];

    (int Episode, int Steps) nextSideMission;
    string? smithToVisit, askedFor;
    int restedAfter = -1;

    /// <summary>The cards to take in the composer next, whatever the habits are.</summary>
    public string[]? Wanted { get; set; }

    /// <summary>The one group whose mission is followed now, if only one matters.</summary>
    public MissionGroup? Only { get; set; }

    /// <summary>Side and class missions come first, so that none is left behind.</summary>
    public Goal Goal => Only is { } group ? new(Missions.GetMissionFromGroup(group)) : smithToVisit != null ? smiths[smithToVisit]
        : new(PutsStoryFirst ? Missions.GetAllMissions().LastOrDefault() : Missions.GetAllMissions().FirstOrDefault());

    public static bool IsWorn => Party.Exists(hero => hero.Combat.IsDead)
        || Party.Sum(hero => hero.HP) < Hurt * Party.Sum(hero => hero.Combat.TotalAttributes.MaxHP)
        || Party.Sum(hero => hero.SP) < Tired * Party.Sum(hero => hero.Combat.TotalAttributes.MaxSP);

    /// <summary>After several defeats in a row anybody looks for easier work first.</summary>
    bool IsOutmatched => chronicle.Fights.Reverse().TakeWhile(fight => fight is { IsStory: true, Won: false }).Count() >= MostDefeats;

    /// <summary>Who juggles makes up their mind anew whenever a mission has moved on.</summary>
    bool PutsStoryFirst =>
        habits.Juggles && (whims.TryGetValue(chronicle.Progress, out var whim) ? whim : whims[chronicle.Progress] = chance.Percent(60));

    static List<Character> Party => CharacterManager.Instance.MainCharacters;
    static MissionManager Missions => MissionManager.Instance;
    static int Episode => Math.Max(1, StoryPrefs.GetInt(StoryFlags.CurrentEpisode));

    /// <summary>True only the first time for each objective: whatever goes wrong with a chore, the party gets on.</summary>
    public bool IsNew(string chore) => done.Add($"{chore} {chronicle.Progress}");

    /// <summary>The weapon master of the planet is visited as soon as there is money; one elsewhere, when there is plenty.</summary>
    public void PlanErrands()
    {
        if (smithToVisit != null && !CanReach(smiths[smithToVisit].Planet)) smithToVisit = null;
        if (smithToVisit != null || !StoryPrefs.GetBool(HubFlags.AfterFirstQuest)) return;
        if (GameManager.Instance.ActiveManager is PlanetaryTravelManager planet)
        {
            foreach (var site in planet.Scene.GetAllBelow<CraftWeaponUpgrade>().Where(site => site.UpgradeType == UpgradeType.Weapon))
            {
                smiths[site.ID] = new(null, planet.HexGenerator.CurrentModuleID, site.Owner.GetAbove<MapNode>()!.NodeName);
                if (TradePlay.AffordableUpgrades(site.ID) > 1 && IsNew(site.ID)) smithToVisit = site.ID;
            }
        }
        else if (HUBManager.Instance.CurrentHUB == HUB.Bridge && Goal.Mission is not { Group: not MissionGroup.MainQuest })
        {
            smithToVisit = smiths.Keys.Reverse().FirstOrDefault(id =>
                TradePlay.AffordableUpgrades(id) >= WorthAJourney && CanReach(smiths[id].Planet) && done.Add($"{id} {Episode}"));
        }
    }

    /// <summary>Once between two fights: the way back from the medbay may hurt again.</summary>
    public bool WantsRest => Only == null && IsWorn && restedAfter != chronicle.Fights.Count();

    public void Rested() => restedAfter = chronicle.Fights.Count();

    public void ErrandDone() => smithToVisit = null;

    /// <summary>Whether there is a reason to open the composer.</summary>
    public bool WantsMission()
    {
        if (askedFor != null && Missions.SideMission != null)       // not if the game was left during the introduction
        {
            taken.Add((Episode, askedFor));
            nextSideMission = (Episode, chronicle.Road.Count + chance.Int(0, 2));
        }
        askedFor = null;
        Wanted ??= Missions.NextMission != null ? [ComposerRules.Main] : ClassMission() ?? SideMission();
        return Wanted != null;
    }

    /// <summary>The wanted card; where any will do, the one that is worth most among those that suit the party.</summary>
    public ChosenMissionNode? Choose(int step, ChosenMissionNode[] cards)
    {
        if (Wanted == null) return null;
        if (step < Wanted.Length) return Array.Find(cards, card => card.ID == Wanted[step]);
        var level = CharacterManager.Instance.GetAverageCharactersLevel();
        return cards.Where(card => card.Step != ComposerStep.Planet || CanReach(card.ID))
            .OrderBy(card => card.Step == ComposerStep.Planet ? Misfit(card.ID) : 0).ThenByDescending(card => card.Reputation)
            .FirstOrDefault();

        int Misfit(string planet) => SystemModuleGenerator.Load(planet)!.BaseLevel is > 0 and var own
            ? Math.Max(0, Math.Max(level - MostBelow - own, MostBelow * (own - level - MostAbove)))
            : 0;
    }

    /// <summary>The composer closes, with the mission or without it.</summary>
    public void Composed(bool started)
    {
        if (started && Wanted is [not (ComposerRules.Main or ComposerRules.Class), var client, ..]) askedFor = client;
        if (!started && Wanted != null) vainLooks.Add((Wanted[0], chronicle.Road.Count));
        Wanted = null;
    }

    public static bool CanReach(string planet) =>
        StarRoutes.Towards(GameManager.Instance.CurrentSpaceModuleD, planet) is [_, ..]
        || SpaceTravelManager.Instance.GetGate(planet) is { IsActive: true };

    /// <summary>Every type with each of its clients or classes. None while a mission of its group runs.</summary>
    IEnumerable<string[]> Offers()
    {
        if (Goal.Mission?.Group is not MissionGroup.MainQuest) return [];
        return from type in GameManager.Instance.SlotData.CampaignData.MissionCreate?.MissionTypes ?? []
               where type.TypeInfo is { Visible: true }
               let id = type.TypeInfo!.NameInfo.Id!
               where (id == ComposerRules.Class ? Missions.ClassMission : Missions.SideMission) == null
               where !vainLooks.Contains((id, chronicle.Road.Count))
               from option in MissionCreateManager.Instance.GetDefaultParms(id)
               where option.Visible
               select new[] { id, option.NameInfo.Id! };
    }

    string[]? ClassMission() => habits.ClassMissions ? Offers().FirstOrDefault(offer => offer[0] == ComposerRules.Class) : null;

    string[]? SideMission()
    {
        var offers = Offers().Where(offer => offer[0] != ComposerRules.Class);
        if (habits.SideMissions == SideMissions.EveryClient)
            return offers.FirstOrDefault(offer =>
                !taken.Exists(past => past.Client == offer[1] && (past.Episode == Episode || Episode < LastEpisode)));

        if (nextSideMission.Episode != Episode) nextSideMission = (Episode, chronicle.Road.Count + chance.Int(0, 3));
        var isDue = habits.SideMissions == SideMissions.TwoAnEpisode && chronicle.Road.Count >= nextSideMission.Steps
            && taken.Count(past => past.Episode == Episode) < SideMissionsAnEpisode;
        return isDue || IsOutmatched
            ? offers.MaxBy(offer => offer.Sum(id => StoryPrefs.GetInt(MissionFlags.Reputation(id))) + chance.Float(0, 1))
            : null;
    }
}
