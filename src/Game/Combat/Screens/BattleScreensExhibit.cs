/*
 * Lists sample shots of the setup, formation, result and medbay screens, each in the state that
 * its name tells. The helpers Setup, Formation and Result turn a few parameters into a shot, whose
 * action calls Begin for a campaign and a party and then opens the manager of the screen. All
 * state lives in those shared managers, so what a screen reads on opening is set before it opens,
 * and clicks are imitated afterwards.
 */
using Orvane.DevTools;

namespace Orvane.GroundCombat;

/// <summary>The screens before and after a battle.</summary>
public sealed class BattleScreensExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        Setup("setup", ["ENEMY-RAIDER", "ENEMY-LAWN", "ENEMY-MOTHTOID"], lineUp: [0, 1]),
        Setup("setup, nobody picked", ["ENEMY-ODD_SOCK"], lineUp: []),
        Setup("setup, full, with a wanted elite", ["ENEMY-BOTTOM_DRAWER", "ENEMY-SECOND_OPINION"], lineUp: [0, 1, 0, 1], wanted: true),
        Setup("setup, nobody lives here", [], lineUp: []),
        Formation("formation", select: false),
        Formation("formation, a hero picked", select: true),
        Result("victory", screen => (screen.Result, screen.TotalExperience, screen.TotalCredits) = (ResultType.Victory, 128, 46)),
        Result("victory with a new level and a fallen hero", screen =>
        {
            var party = CharacterManager.Instance.MainCharacters;
            // Hands the first hero just the amount that the next level asks for, before the result
            // opens.
            party[0].Experience(party[0].Base.Level.NextLevelExperience);
            screen.Result = ResultType.Victory;
            screen.TotalExperience = 128;
            // The result screen takes this list over when it opens, and the manager then empties
            // its own.
            screen.Fallen = [party[1]];
        }),
        Result("victory with companions", screen =>
        {
            foreach (var id in (string[])["PARTY-USHERIFF", "PARTY-BARREL"])
                CharacterManager.Instance.AddNPCToParty(id, MissionGroup.MainQuest);
            screen.Result = ResultType.Victory;
            screen.TotalExperience = 128;
        }),
        Result("victory without reward", screen => screen.Result = ResultType.Victory),
        Result("defeat", screen => (screen.Result, screen.Lost) = (ResultType.Defeat, new(1840, 1120, 135))),
        Result("defeat in space", screen => (screen.Result, screen.Origin, screen.Lost) =
            (ResultType.Defeat, ResultManager.ResultOrigin.Space, new(0, 0, 20))),
        Result("flight", screen => (screen.Result, screen.Flee, screen.Lost) = (ResultType.Defeat, true, new(0, 12, 0))),
        new("medbay", () =>
        {
            Begin("");
            // Gives the medbay somebody to heal; the shot after this one leaves the step out.
            foreach (var hero in CharacterManager.Instance.MainCharacters) hero.HP = 0;
            MedbayManager.Open();
        }) { Seconds = 3.2 },
        new("medbay for nothing", () =>
        {
            Begin("");
            MedbayManager.Open();
        }) { Seconds = 3.2 },
    ];

    /// <summary>
    /// The numbers in lineUp are positions in the setup's list of enemies, and may repeat: 0, 1, 0,
    /// 1 clicks each of two residents twice. A wanted shot needs at least one resident, since the
    /// first becomes the target.
    /// </summary>
    static Shot Setup(string name, string[] residents, int[] lineUp, bool wanted = false) => new(name, () =>
    {
        Begin();
        StoryPrefs.SetBool(HubFlags.AfterFirstQuest, true);
        if (wanted)
        {
            // The gate and the mission's target location are both the bridge, so that the mission
            // belongs to the place where the setup opens.
            GameManager.Instance.CurrentGateId = HUBManager.Bridge;
            GameManager.Instance.SlotData.CampaignData.SideMission =
                new()
                {
                    Group = MissionGroup.SideQuest,
                    TargetLocations = [new(HUBManager.Bridge)],
                    EnemiesToDefeat = [new() { EnemyId = residents[0] }],
                };
        }
        GroundCombatSetupManager.Open([.. residents.Select(id => new GroundEnemyData(id) { BaseLevel = 6 })]);
        // Runs after Open, because the positions refer to the list that the manager holds by then.
        foreach (var enemy in lineUp) GroundCombatSetupManager.Instance.OnClickAdd(GroundCombatSetupManager.Instance.Enemies[enemy]);
    });

    static Shot Formation(string name, bool select) => new(name, () =>
    {
        Begin();
        FormationManager.Open();
        // Takes the same way as a click on a fighter, so hint, tooltips and lit tiles follow by
        // themselves.
        if (select) FormationManager.Instance.Formation(GroundCombatManager.Instance.FightersLeft[0]);
    });

    static Shot Result(string name, Action<ResultManager> settle) => new(name, () =>
    {
        Begin();
        ResultManager.Instance.WinnerID = "ENEMY-LEFTOVERS";
        // Runs before Open, which reads these values at once. The winner set above reaches the
        // screen only in a defeat on the ground: a duel passes none, and a flight has a screen of
        // its own.
        settle(ResultManager.Instance);
        ResultManager.Instance.Open([]);
    });

    static void Begin(string place = "desert")
    {
        GalleryCampaign.Begin(place);
        GalleryCampaign.Party();
        CharacterUI.Instance.RoleplayerToCharacter();
    }
}
