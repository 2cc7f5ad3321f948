/*
 * Runs the ship-power battle of a tutorial, from the opening to the result screen. On finds or
 * adds the manager, OnCreate builds items, ships, scene and window, and OnStartManager dresses the
 * ships, opens the window and connects its buttons. Shield, missile and hull go through Actions,
 * and changed slots come back through OnChangeSlot to update the window. Engaging compares the
 * totals, plays the fight and opens the result screen; closing that ends the manager and then
 * raises OnEndBattle.
 */
using Engine.Audio;
using Engine.Content;
using Engine.Scene;
using Engine.Time;
using static Orvane.SpaceBattle.SpaceshipBattle;

namespace Orvane.SpaceBattle.Tutorial;

/// <summary>The four buttons of the ship-power battle.</summary>
public enum UIButton { Shield, Missile, Hull, Engage }

/// <summary>Runs a ship-power battle for the story on whose object it lies. The story says which button may be pressed.</summary>
public sealed class SpaceBattleTutorialManager : Component, IManager
{
    /// <summary>
    /// Key and slot go together: the same pair counts an item for the window and uses it up, so
    /// change them in step.
    /// </summary>
    const string Shield = "Shield A", Missile = "Missile A";
    const int ShieldSlot = 0, MissileSlot = 1;

    /// <summary>
    /// These are empty until OnCreate has run, as are the properties below marked the same way.
    /// </summary>
    SpaceshipItemCollection items = null!;
    SpaceBattleScene scene = null!;
    Player_Weapons playerControl = null!;
    Enemy_Weapons enemyControl = null!;

    /// <summary>The result screen has closed.</summary>
    public Signal OnEndBattle { get; } = new();

    /// <summary>What the next reroll will show; -1 leaves it to the die.</summary>
    public int NextHullValue { get; set; } = -1;

    public SpaceBattleUI UI { get; private set; } = null!;
    public SpaceshipBattlePlayer PlayerSpaceship { get; private set; } = null!;
    public SpaceshipBattleEnemy EnemySpaceship { get; private set; } = null!;
    public SpaceBattleActions Actions { get; private set; } = null!;
    public Winner CombatWinner { get; private set; }

    /// <summary>The button that the story waits for, if any.</summary>
    public Button? AwaitedButton { get; set; }

    SpaceshipBattle Player => PlayerSpaceship.spaceship;
    SpaceshipBattle Enemy => EnemySpaceship.spaceship;

    /// <summary>The one of a story's object, made when it is first asked for.</summary>
    public static SpaceBattleTutorialManager On(SceneObject story) =>
        story.Get<SpaceBattleTutorialManager>() ?? story.Add<SpaceBattleTutorialManager>();

    /// <summary>
    /// Relies on UI.AllButtons having the order of UIButton, where Engage is 3. An index past the
    /// end gives null instead of an exception.
    /// </summary>
    public Button? ButtonFor(UIButton button) => UI.AllButtons.ElementAtOrDefault((int)button);

    public SpaceshipItem? GetSpaceshipItem(string key) => items.GetSpaceshipItem(key);

    public void OnStartManager(object[] list)
    {
        AudioManager.Instance.PlayMusicOnChannel(AudioMixerChannelName.Combat, SpaceCombatManager.Playlist, .5f, forceStart: true);
        AudioManager.Instance.TransitionToSnapshot(AudioMixerSnapshotName.Combat, .5f);
        scene.Enable(true);
        scene.SpaceshipPlayer.Setup(SpaceshipDef.PartyShip, Player.Attributes.CombatPowerType);
        // Set before Change_Enemy, which reads it to choose the model.
        enemyControl.enemy_PreSet = Enemy_Weapons.enemyType.Pirate_D4;
        enemyControl.Change_Enemy();
        Enemy.Attributes.CombatPowerType = SpaceshipDice.D4;
        scene.BattleIntro();

        (UI.PlayerCombatStatus.spaceshipBattle, UI.EnemyCombatStatus.spaceshipBattle) = (Player, Enemy);
        UI.OpenWindow();
        UI.UpdateShiledAnimation(Player.ItemQuantity(Shield, ShieldSlot), "");
        UI.UpdateMissileAnimation(Player.ItemQuantity(Missile, MissileSlot), "");
        UI.ButtonEngage.OnClick.Add(() => Run(OnStartEngage()));
        UI.ButtonHull.OnClick.Add(() => Run(UseHull()));
        UI.ButtonShield.OnClick.Add(UseShield);
        UI.ButtonMissile.OnClick.Add(UseMissle);
        Run(StartTranstion());
    }

    /// <summary>Its story may have ended before, and taken scene and window with it.</summary>
    public void OnEndManager()
    {
        if (!Alive) return;
        // Stops a reroll or an engagement that is still running, which would otherwise go on using
        // the closed window.
        StopSequences();
        UI.Close();
        scene.Enable(false);
    }

    public void OnResultAnimationFinished()
    {
        ResultManager.Instance.OnCloseAction.RemoveAll();
        GameManager.Instance.EndActiveSubManager();
        // Called later, so that the manager has already been ended when the listeners hear of it.
        CallLater(OnEndBattle.Raise, 0);
    }

    protected override void OnCreate()
    {
        items = Owner.Add(new SpaceshipItemCollection(SpaceshipItemCookbook.Load(ContentFolder.Shipped)));
        items.Setup();
        // Fills PlayerSpaceship and EnemySpaceship, which Player and Enemy read, so it has to run
        // before the lines below use them.
        CheckComponents();
        Actions = Owner.Add(new SpaceBattleActions(items, Player, Enemy));
        Player.OnChangeSlot.Add(OnChangeSlot);

        scene = SpaceBattleScene.Create(Owner);
        playerControl = scene.SpaceshipPlayer.Owner.Add(new Player_Weapons(scene.SpaceshipPlayer));
        enemyControl = scene.SpaceshipEnemy.Owner.Add(new Enemy_Weapons(scene.SpaceshipEnemy));
        UI = InterfaceManager.Instance.Install<SpaceBattleUI>(CanvasOrder.SPACE_BATTLE);
    }

    /// <summary>
    /// The window is installed through InterfaceManager, not added to this object, so it is
    /// destroyed by hand.
    /// </summary>
    protected override void OnDestroyed() => UI.Owner.Destroy();

    /// <summary>A ship that the story's object does not bring is made from its template.</summary>
    void CheckComponents()
    {
        PlayerSpaceship = Ship<SpaceshipBattlePlayer>(SpaceshipType.PLAYER);
        EnemySpaceship = Ship<SpaceshipBattleEnemy>(SpaceshipType.ENEMY);

        T Ship<T>(SpaceshipType side) where T : SpaceshipBehaviour, new() =>
            Owner.GetBelow<T>() ?? Owner.Add(new T { spaceship = Load(ContentFolder.Shipped, side) });
    }

    IEnumerator<Wait> StartTranstion()
    {
        yield return Wait.Frame;
        Player.StartBattle();
        Enemy.StartBattle();
        yield return Wait.For(UI.OnStartBattleAnimation());
        // The buttons are blocked once the opening is over; from then on the story releases the
        // one it wants.
        UI.BlockButtons();
    }

    IEnumerator<Wait> UseHull()
    {
        Actions.UseHull(SpaceshipType.PLAYER);
        // A value set by the story replaces the rolled one, and the total has to be worked out
        // again. 0 counts as a set value too; only a negative one keeps the roll.
        if (NextHullValue >= 0)
        {
            Player.CombatPowerFactor = NextHullValue;
            Player.UpdateTotalCombatPower();
        }
        // Holds for one reroll; the next is left to the die unless the story sets a value again.
        NextHullValue = -1;
        // Locked during the animation, so a second click can't start another reroll. It opens
        // again only if some hull is left.
        UI.ButtonHull.Interactable = false;
        yield return Wait.For(UI.UpdateHullAnimation(Player.Attributes.Hull));
        UI.ButtonHull.Interactable = Player.Attributes.Hull > 0;
    }

    void UseShield()
    {
        Actions.UseItem(SpaceshipType.PLAYER, Shield, ShieldSlot);
        playerControl.Enhance_Shield();
    }

    void UseMissle()
    {
        Actions.UseItem(SpaceshipType.PLAYER, Missile, MissileSlot);
        World.Get<Sounds>().Play("Space Combat Hit Missile");
        playerControl.Enhance_Fire();
        playerControl.OpenFire();
        // Can follow at once: OpenFire has already loaded the missiles, so this volley keeps them,
        // and the next one goes back to lasers.
        playerControl.Reset_Ship();
    }

    void OnChangeSlot(int slot)
    {
        // A missile counts towards the enemy's power, so a "?" is passed here. A shield raises the
        // player's own total, which is passed as a number.
        if (slot == MissileSlot) UI.UpdateMissileAnimation(Player.ItemQuantity(Missile, slot), "?");
        if (slot == ShieldSlot) UI.UpdateShiledAnimation(Player.ItemQuantity(Shield, slot), $"{Player.TotalCombatPower}");
    }

    IEnumerator<Wait> OnStartEngage()
    {
        yield return Wait.For(UI.EngageAnimation());

        // Decided before a shot is fired; the fight below only shows it. Equal totals win for the
        // player: 9 against 9 is a victory, 9 against 10 a defeat.
        CombatWinner = ShipPowerRules.Engage(Player.TotalCombatPower, Enemy.TotalCombatPower);
        var won = CombatWinner == Winner.PLAYER;
        ShipWeapons winner = won ? playerControl : enemyControl;
        // Raised before either ship opens fire, because each shot looks at its target's shield as
        // it leaves.
        winner.Activate_Shield();
        winner.Hit_Shield();
        playerControl.OpenFire();
        enemyControl.OpenFire();
        yield return Wait.Seconds(1);

        // The loser founders a second after the guns open up and explodes a second later; the
        // result waits another 2.5 seconds.
        var loser = won ? scene.SpaceshipEnemy : scene.SpaceshipPlayer;
        UI.HideButtons();
        loser.Founder();
        yield return Wait.Seconds(1);
        loser.Explode();
        yield return Wait.Seconds(2.5f);

        // A lesson pays nothing, and must not pay the last real battle again.
        var result = ResultManager.Instance;
        result.Origin = ResultManager.ResultOrigin.Space;
        result.TotalExperience = 0;
        result.TotalCredits = 0;
        result.Result = won ? ResultType.Victory : ResultType.Defeat;
        // Assigning the list replaces any handlers left from earlier, so closing the result runs
        // this battle's ending alone.
        result.OnCloseAction.Handlers = [OnResultAnimationFinished];
        result.OpenBeside();
    }
}
