using Engine.Audio;
using Engine.Scene;
using Engine.Time;

/// <summary>Heals the party for free, tells a beaten one what happened, and puts it down somewhere safe.</summary>
public sealed class MedbayManager : Singleton<MedbayManager>, IManager, ILocksChairs
{
    const float FadeSeconds = .5f;

    /// <summary>Nobody stands opposite, so the party's tiles move to the middle.</summary>
    const float ShiftX = 100;

    const string Tongs = "SMITH_TONGS";

    /// <summary>In the order of the episodes. The story of the defeat knows them by number.</summary>
    static readonly string[] smiths = ["SMITH_ANVIL", Tongs, "SMITH_MAVIS"];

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
        if (wipedOut) NoteAdvice();
        ScenarioManager.Instance.ChangeScenario("PlayerShipMedbay", doAnimatedTransition: false, playSound: false);
        AddFigures();
        yield return Wait.Seconds(1);

        Fade.FadeIn(FadeSeconds, forceFromBlack: true);
        if (MedbayRules.Story(wipedOut, isGround) == null) SayWhatItIsFor();
        yield return Wait.Seconds(1);

        audio.PlayAmbientSound("Ambient Medic");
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

    /// <summary>
    /// The story of the defeat reads it from the flags. It is noted before the healing, which fills up the energy that was not used.
    /// Each episode has one weapon upgrade on sale.
    /// </summary>
    void NoteAdvice()
    {
        var upgrades = StoryPrefs.GetBool(HubFlags.EnableCraftingNodes) ? StoryPrefs.GetInt(StoryFlags.CurrentEpisode) : 0;
        var heroes = CharacterManager.Instance.MainCharacters;
        HeroKit[] kits = [.. heroes.Select(KitOf)];
        StoryPrefs.SetInt(MedbayRules.ForgeFlag, MedbayRules.NextForge(OpenForges(upgrades), heroes.Count));
        var energyLeft = heroes.Sum(hero => hero.SP) / (float)heroes.Sum(hero => hero.Combat.TotalAttributes.MaxSP);
        var due = MedbayRules.Advice(kits, Battle.HealthAtStart, energyLeft, upgrades).ToArray();
        foreach (var advice in Enum.GetValues<DefeatAdvice>()) StoryPrefs.SetInt(MedbayRules.FlagOf(advice), due.Contains(advice) ? 1 : 0);
    }

    /// <summary>Each sells the weapon upgrades of two episodes. In the past only Tongs can be reached.</summary>
    IEnumerable<Forge> OpenForges(int upgrades)
    {
        foreach (var (number, smith) in smiths.Index())
        {
            if (number * MedbayRules.UpgradesOfAForge >= upgrades || StoryPrefs.GetBool(StoryFlags.TimeTravel) && smith != Tongs) continue;
            var planet = World.Get<ModuleLibrary>().HomeOf(smith);
            var weapons = WeaponsmithData.Load(smith)!.Upgrades.FindAll(upgrade => upgrade.ItemType == WeaponsmithItemType.Weapon);
            yield return new(number,
                planet == Game.CurrentGateId ? -1 : StarRoutes.Jumps(Game.CurrentSpaceModuleD, planet) ?? int.MaxValue,
                CharacterManager.Instance.MainCharacters.Count(hero => weapons.Exists(upgrade => !WeaponsmithManager.Owns(hero, upgrade))));
        }
    }

    static HeroKit KitOf(Character hero) => new(
        hero.Base.Level.SkillPoints,
        hero.SkillsBySlot.Any(skill => skill is not { PurchaseCost: > 0 } && skill?.SkillID != hero.Combat.Skills.ClassSkillID),
        hero.HasFreeGadgetSlot,
        InventoryManager.Instance.GetItemIDsOfType(ItemType.Gadget).Except(hero.GadgetsBySlot).Any(),
        WeaponUpgradesOf(hero));

    /// <summary>No way leads from the past to Anvil, only to her sister: there all that Anvil sells counts as bought.</summary>
    static int WeaponUpgradesOf(Character hero)
    {
        var bought = hero.Combat.Inventory.WeaponsmithItemData.FindAll(upgrade => upgrade.ItemType == WeaponsmithItemType.Weapon);
        if (!StoryPrefs.GetBool(StoryFlags.TimeTravel) || WeaponsmithData.Load(Tongs) is not { } tongs) return bought.Count;
        return MedbayRules.UpgradesOfAForge + bought.Count(upgrade => tongs.Upgrades.Exists(sold => sold.ItemID == upgrade.ItemID));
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
            (Game.CurrentGateId, Game.CurrentCityId) = (home, "");
        }
        if (!StoryManager.Instance.HasStoryPlaying) OpenBridge();       // whoever began the duel may have gone on with a story
    }

    static void OpenBridge()
    {
        ScenarioManager.Instance.ChangeScenario(ScenarioManager.Bridge, doAnimatedTransition: true, playSound: false);
        HUBManager.Open(HUB.Bridge);
    }
}
