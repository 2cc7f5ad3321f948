/*
 * Leads a duel from its call to its consequences. Open passes the parameters on, and
 * OnStartManager fits out both ships and gives one the first turn. From then on it waits for a
 * hull's OnDie, which leads through OnPlayerDie or OnEnemyDie into a timed ending and ShowResult.
 * Closing the result calls OnResultAnimationFinished, which ends the manager and raises
 * OnEndBattleAction.
 */
using Engine.Audio;
using Engine.Scene;
using Engine.Time;

/// <summary>One duel between two ships, from the first turn to the result screen. The turns are the ships' own business.</summary>
public sealed class SpaceCombatManager : Singleton<SpaceCombatManager>, IManager
{
    public const string Playlist = "Space Travel Combat";

    const float EndingSeconds = 2;

    /// <summary>
    /// While hasResult is false, OnEndManager takes the duel for broken off and drops the end
    /// actions, even if a hull is already at 0 and the ending still plays.
    /// </summary>
    bool isPirateEncounter, hasResult;

    /// <summary>The campaign's die as the duel began; none when it had none, and outside a duel.</summary>
    SpaceshipDice spaceshipDiceCurrent;

    /// <summary>Raised once, when the result screen has closed. A duel that brings its own action replaces these.</summary>
    public Signal OnEndBattleAction { get; } = new();

    public SpaceCombatUI UI { get; private set; } = null!;
    public SpaceBattleScene Scene { get; private set; } = null!;
    public SpaceshipPlayer PlayerSpaceship { get; private set; } = null!;
    public SpaceshipEnemy EnemySpaceship { get; private set; } = null!;

    /// <summary>A duel runs, and no hull has reached 0 yet.</summary>
    public bool IsFighting => PlayerSpaceship.IsFighting;

    static GameManager Game => GameManager.Instance;
    static CampaignData? Campaign => Game.SlotData?.CampaignData;

    public static void Open(SpaceBattleParams parameters, bool isPirateEncounter = false) =>
        Game.StartManager(Instance, [parameters, isPirateEncounter]);

    public void OnStartManager(object[] list)
    {
        AudioManager.Instance.PlayMusicOnChannel(AudioMixerChannelName.Combat, Playlist, forceStart: true);
        AudioManager.Instance.TransitionToSnapshot(AudioMixerSnapshotName.Combat);
        // Without parameters in first place the defaults apply: a D4 on both sides, and the party
        // begins. The encounter counts as a pirate's only if the second entry is true.
        var parameters = list is [SpaceBattleParams given, ..] ? given : new();
        isPirateEncounter = list is [_, true, ..];
        hasResult = false;
        if (parameters.OnEndBattleAction is { } own) OnEndBattleAction.Handlers = [own];

        UI.OpenWindow();
        Scene.Enable(true);
        // The dice must be set before StartBattle, which hands the party's to its panel. Both
        // ships must have started before either takes a turn, since the enemy's turn reads its
        // target's charge and may discharge it.
        SetUpShips(parameters);
        PlayerSpaceship.Panel.OffersBatteries = !parameters.WithoutBatteries;
        PlayerSpaceship.StartBattle();
        EnemySpaceship.StartBattle();
        if (parameters.SpaceshipStartBattle == StartBattle.Player) PlayerSpaceship.StartTurn();
        else EnemySpaceship.StartTurn();
        Scene.BattleIntro();
    }

    public void OnEndManager()
    {
        if (IsFighting) EndBattle();
        if (!hasResult) OnEndBattleAction.RemoveAll();      // broken off: it must not run after the next duel
        // Stops an ending that is still in its pause; otherwise it would open a result for a duel
        // already put away.
        StopSequences();
        PlayerSpaceship.StopSequences();
        UI.CloseWindow();
        if (spaceshipDiceCurrent != SpaceshipDice.None && Campaign != null) Campaign.SpaceshipDice = PlayerSpaceship.Attributes.Dice;
        spaceshipDiceCurrent = SpaceshipDice.None;
        Scene.Enable(false);
        foreach (var node in SpaceTravelManager.Instance.HexGenerator.Nodes) node.UpdateTooltipInfo();
    }

    /// <summary>The duel is lost. Only the first end of a duel counts.</summary>
    public void OnPlayerDie()
    {
        if (!IsFighting) return;
        Report(win: false);
        Run(WaitForPlayerDie());
    }

    /// <summary>The duel is won. Only the first end of a duel counts.</summary>
    public void OnEnemyDie()
    {
        if (!IsFighting) return;
        if (isPirateEncounter) AchievementsManager.Instance.UpdateAchievementValue("whatdoesthatship", -1);
        Report(win: true);
        Run(WaitForEnemyDie());
    }

    public void OnResultAnimationFinished()
    {
        ResultManager.Instance.OnCloseAction.RemoveAll();
        // The manager ends before the actions run, so one that opens another duel finds this one
        // closed. OnEndManager spares the handlers because hasResult is true by now.
        Game.EndActiveSubManager();
        OnEndBattleAction.RaiseOnce();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        SaveManager.Instance.MaySave.Add(_ => GameManager.Instance.ActiveManager != this);
        UI = InterfaceManager.Instance.Install<SpaceCombatUI>(CanvasOrder.SPACE_BATTLE);
        Scene = SpaceBattleScene.Create(Owner);
        PlayerSpaceship = Owner.AddChild(new SceneObject("Player Spaceship")).Add(new SpaceshipPlayer());
        EnemySpaceship = Owner.AddChild(new SceneObject("Enemy Spaceship")).Add(new SpaceshipEnemy());
        // Turns reach the opponent through Target and the picture through SpaceshipScene, so these
        // links must stand before the first duel. The OnDie handlers are added once, here, or they
        // would pile up from duel to duel.
        PlayerSpaceship.SpaceshipScene = Scene.SpaceshipPlayer;
        PlayerSpaceship.Target = EnemySpaceship;
        EnemySpaceship.SpaceshipScene = Scene.SpaceshipEnemy;
        EnemySpaceship.Target = PlayerSpaceship;
        PlayerSpaceship.Attributes.HP.OnDie.Add(OnPlayerDie);
        EnemySpaceship.Attributes.HP.OnDie.Add(OnEnemyDie);
    }

    /// <summary>
    /// The campaign's die wins unless there is no campaign or the parameters overrule it: a
    /// campaign's D8 beats a given D6, but with RewriteSpaceshipPlayerAttributes the ship rolls the
    /// D6.
    /// </summary>
    void SetUpShips(SpaceBattleParams parameters)
    {
        var ours = parameters.SpaceshiepPlayer.PowerDice.OrSmallest();
        // Read before the campaign's die is replaced below, so that a missing one is still noted
        // as None.
        spaceshipDiceCurrent = Campaign?.SpaceshipDice ?? SpaceshipDice.None;
        if (Campaign != null)
        {
            Campaign.SpaceshipDice = Campaign.SpaceshipDice.OrSmallest();
            if (!parameters.RewriteSpaceshipPlayerAttributes) ours = Campaign.SpaceshipDice;
        }
        var theirs = parameters.SpaceshiepEnemy.PowerDice.OrSmallest();
        (PlayerSpaceship.Attributes.Dice, EnemySpaceship.Attributes.Dice) = (ours, theirs);
        Scene.SpaceshipPlayer.Setup(SpaceshipDef.PartyShip, ours);
        // A null or empty name falls back on the die: a D8 enemy becomes "Pirate_D8".
        Scene.SpaceshipEnemy.Setup(parameters.EnemySpaceshipPrefab is { Length: > 0 } model ? model : $"Pirate_{theirs}", theirs);
    }

    void Report(bool win) => AnalyticsManager.SendAnalytics("spaceBattleEnd", new()
    {
        ["win"] = win,
        ["playerLevel"] = PlayerSpaceship.Attributes.Dice.ToString(),
        ["enemyLevel"] = EnemySpaceship.Attributes.Dice.ToString(),
    }, sendPlaytime: true);

    void EndBattle()
    {
        PlayerSpaceship.EndBattle();
        EnemySpaceship.EndBattle();
    }

    IEnumerator<Wait> WaitForPlayerDie()
    {
        EndBattle();
        Scene.EnemyWin();
        yield return Wait.Seconds(EndingSeconds);

        // Taken before the reputation changes, since the loss shown is the difference between the
        // stakes before and after.
        var stakes = Stakes.OfParty();
        ReputationManager.Instance.UpdateReputation(GameFormulas.REPUTATION_SPACEBATTLE_LOST, showVisualUpdate: true);
        ResultManager.Instance.Lost = stakes - Stakes.OfParty();
        ResultManager.Instance.spaceshipEnemyName = Scene.SpaceshipEnemy.Model.Owner.Name;
        ShowResult(ResultType.Defeat, []);
    }

    /// <summary>
    /// Two pauses of 2 seconds put the result 4 seconds after the start of this ending. The
    /// experience is given here, while the credits are only entered in the result.
    /// </summary>
    IEnumerator<Wait> WaitForEnemyDie()
    {
        EndBattle();
        Scene.SpaceshipEnemy.Founder();
        yield return Wait.Seconds(EndingSeconds);

        Scene.PlayerWin();
        Explosion();
        yield return Wait.Seconds(EndingSeconds);

        var result = ResultManager.Instance;
        result.TotalExperience = GameFormulas.RandomRange(GameFormulas.SPACE_BATTLE_WIN_XP_MIN, GameFormulas.SPACE_BATTLE_WIN_XP_MAX);
        result.TotalCredits =
            GameFormulas.RandomRange(GameFormulas.SPACE_BATTLE_WIN_CREDITS_MIN, GameFormulas.SPACE_BATTLE_WIN_CREDITS_MAX);
        CharacterManager.Instance.GiveXP(result.TotalExperience, distribute: true, quest: false);
        ShowResult(ResultType.Victory, LootManager.Instance.GetSpaceshipDrop(EnemySpaceship.Attributes.Dice));
    }

    /// <summary>Two and a half seconds of bangs that die away, the last of them already over the result.</summary>
    void Explosion()
    {
        for (var bang = 0; bang < 25; bang++)
        {
            // Bang 0 has full volume; bang 24, after 2.4 seconds, has 1 - 24 / 30 = .2. Declared
            // inside the loop, the volume is separate for each delayed call.
            var volume = 1 - bang / 30f;
            CallLater(() => World.Get<Sounds>().Play(ShipExplosion.Sound, volume), bang * .1f);
        }
    }

    void ShowResult(ResultType outcome, List<ItemInfo> loot)
    {
        var result = ResultManager.Instance;
        hasResult = true;
        result.Result = outcome;
        result.Origin = ResultManager.ResultOrigin.Space;
        result.OnCloseAction.Handlers = [OnResultAnimationFinished];
        result.Open([.. loot]);
    }
}
