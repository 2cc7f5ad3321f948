using Engine.Audio;
using Engine.Scene;
using Engine.Time;

/// <summary>Heals the party for free, tells a beaten one what happened, and puts it down somewhere safe.</summary>
public sealed class MedbayManager : Singleton<MedbayManager>, IManager, ILocksChairs
{
    const float FadeSeconds = .5f;

    /// <summary>Nobody stands opposite, so the party's tiles move to the middle.</summary>
    const float ShiftX = 100;

    /// <summary>The enemy ship of the lost duel, if it was one.</summary>
    public string spaceshipEnemyName = "";

    readonly List<FighterCharacter> fighters = [];
    Sequence? recovery;
    bool isGround = true;

    /// <summary>What was to follow the lost battle. It runs once, when the party is on its feet again.</summary>
    public Signal OnEndRecover { get; } = new();

    static GameManager Game => GameManager.Instance;
    static GroundCombatManager Battle => GroundCombatManager.Instance;
    static FadeController Fade => InterfaceManager.Instance.Fade;

    /// <param name="isGround">False after a lost duel.</param>
    public static void Open(bool isGround = true) => Game.StartManager(Instance, [isGround]);

    public void OnStartManager(object[] list)
    {
        isGround = list is not [false, ..];
        StartRecover();
    }

    public void OnEndManager()
    {
        if (recovery is not { IsRunning: true }) return;
        recovery.Stop();        // another screen has taken over in the middle of the healing
        TopTooltipManager.Instance.ResetTooltip();
        RemoveFigures();
        Fade.FadeIn(0);
    }

    public void StartRecover() => recovery = Run(Recover());

    public void AfterStory() => Run(Return());

    IEnumerator<Wait> Recover()
    {
        Fade.FadeOut(FadeSeconds);
        yield return Wait.Seconds(FadeSeconds);

        var audio = AudioManager.Instance;
        audio.StopPlaylistOnChannel(AudioMixerChannelName.Idle, FadeSeconds, stop: false);
        audio.StopPlaylistOnChannel(AudioMixerChannelName.Combat, FadeSeconds, stop: true);
        audio.TransitionToSnapshot(AudioMixerSnapshotName.Idle);
        audio.PlayAmbientSound("Ambient Medic");
        var wipedOut = !CharacterManager.Instance.IsPlayerAlive;
        if (wipedOut) DefeatReview.Note(World.Get<ModuleLibrary>());      // before the healing, which fills up the energy that was not used
        ScenarioManager.Instance.ChangeScenario("PlayerShipMedbay", doAnimatedTransition: false, playSound: false);
        AddFigures();
        yield return Wait.Seconds(1);

        Fade.FadeIn(FadeSeconds, forceFromBlack: true);
        if (MedbayRules.Story(wipedOut, isGround) == null) SayWhatItIsFor();
        yield return Wait.Seconds(1);

        ShowHealing();
        yield return Wait.Seconds(.35f);

        CharacterManager.Instance.RecoverMainCharacters(playSFX: false);
        foreach (var fighter in fighters) fighter.SpriteAnimation.Death(false);
        yield return Wait.Seconds(2);

        RemoveFigures();
        TopTooltipManager.Instance.ResetTooltip();
        recovery = null;
        ResultManager.Instance.DefeatedNPC = false;
        if (MedbayRules.Story(wipedOut, isGround) is { } story)
            StoryManager.Instance.StartScriptSkein(story, onFinish: AfterStory, keepNPC: true);
        else AfterStory();
    }

    /// <summary>No story follows a rest, so these words are all that is told about it. They keep clear of the numbers.</summary>
    static void SayWhatItIsFor()
    {
        var isFit = CharacterManager.Instance.MainCharacters.All(hero => hero.IsFullyRested);
        TopTooltipManager.Instance.SetTooltip(
            new("HUB-MEDBAY-TITLE", isFit ? "MEDBAY-FIT" : "MEDBAY-RESTED") { Color = Theme.Gain }, offset: -3, aside: -130);
    }

    void AddFigures()
    {
        Battle.Ground.Show(FieldTiles.Healing, ShiftX);
        foreach (var (id, hero) in CharacterManager.Instance.MainCharacters.Index())
        {
            if (hero.Formation == FormationTile.NONE) hero.Formation = CharacterManager.Instance.FreeTile();
            var fighter = FighterCharacter.Create(hero, id);
            fighter.MedbayOnly = true;
            fighter.SpriteAnimation.Death(fighter.IsDead);
            fighters.Add(fighter);
        }
    }

    void ShowHealing()
    {
        foreach (var fighter in fighters)
        {
            GroundCombatFX.Instance.EnableFX(fighter.FXOffsetY, fighter, "FX_Heal_Life");
            Battle.UI.TextFeeedback(fighter.Attributes.MaxHP, Theme.Gain, fighter);
        }
        World.Get<Sounds>().Play("Interface Medbay");
        FlashScreen.Instance.ActiveScreen(1);
    }

    void RemoveFigures()
    {
        foreach (var fighter in fighters) fighter.Remove();
        fighters.Clear();
        Battle.Ground.Hide();
    }

    IEnumerator<Wait> Return()
    {
        StoryManager.Instance.Reset();
        Game.Landing = true;
        OnEndRecover.RaiseOnce();
        if (Game.LastActiveTravelManager is PlanetaryTravelManager planet) ReturnToSpaceport(planet);
        else if (Game.LastActiveTravelManager is SpaceTravelManager space) yield return Wait.For(ReturnToOrbit(space));
        spaceshipEnemyName = "";

        // Out of a dungeon, or on a bridge that was opened from a planet, there may be nowhere else to go.
        if (Game.ActiveManager == this && !StoryManager.Instance.HasStoryPlaying) OpenBridge();
    }

    static void ReturnToSpaceport(PlanetaryTravelManager planet)
    {
        if (planet.GetGate(LandingRules.SpaceportOf(Game.CurrentGateId)) is not ScenaryGate spaceport) return;
        planet.MoveShipToGate(spaceport.GateName);
        Game.CurrentCityId = spaceport.GateName;
        ScenarioManager.Instance.ChangeScenario(spaceport.ScenarioId, doAnimatedTransition: true, playSound: false);
        HUBManager.Open(HUB.Land);
        if (planet.HexGenerator.CurrentModule is PlanetaryModuleData module)
            AudioManager.Instance.StartPlanetaryTravel(module.MusicID, module.AmbientMusicID, spaceport.AmbientMusicID);
    }

    IEnumerator<Wait> ReturnToOrbit(SpaceTravelManager space)
    {
        var home = StoryGateRules.Redirect(Game.CurrentSpaceModuleD, Game.CurrentGateId, StoryPrefs.GetBool, spaceshipEnemyName);
        if (home != null && home != Game.CurrentGateId && space.GetGate(home) != null)
        {
            space.MoveShipToGate(home);
            yield return Wait.EndOfFrame;
            Game.CurrentGateId = home;
            Game.CurrentCityId = "";
        }
        if (!StoryManager.Instance.HasStoryPlaying) OpenBridge();       // whoever began the duel may have gone on with a story
    }

    static void OpenBridge()
    {
        ScenarioManager.Instance.ChangeScenario(ScenarioManager.Bridge, doAnimatedTransition: true, playSound: false);
        HUBManager.Open(HUB.Bridge);
    }
}
