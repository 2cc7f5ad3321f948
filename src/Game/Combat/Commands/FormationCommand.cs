using Engine.Audio;
using Engine.Scene;
using Engine.Time;

namespace Orvane.GroundCombat.Commands;

/// <summary>Moves fighters from tile to tile. Who can reach whom from there stands in the other file of this class.</summary>
public sealed partial class FormationCommand : BattleCommand
{
    const float StepSeconds = .11f, SlideSeconds = .2f, PauseSeconds = .25f, ShortPauseSeconds = .175f;

    /// <summary>When the mover has faded in on its new tile and is heard to stand.</summary>
    const float LandingSeconds = .36f;

    /// <summary>How far a fighter slides towards its own edge of the field while it fades.</summary>
    const float Slide = 12.5f;

    FormationGround? ground;

    public Signal OnChangeFormationStart { get; } = new();
    public Signal OnChangeFormationEnd { get; } = new();

    /// <summary>Made for the first battle, and kept.</summary>
    public FormationGround Ground => ground ??= FormationGround.CreateIn(ScenarioManager.Instance.Container);

    /// <summary>Offers the tiles that the current fighter can go to: the empty ones, and those of living allies.</summary>
    public void Formation(bool formation)
    {
        ground?.Formation(formation);
        if (!formation || Battle.CurrentFighter is not { } mover) return;
        World.Get<Sounds>().Play("Interface Combat Formation");
        World.Get<Sounds>().Play("Interface Combat Formation 2");
        foreach (var fighter in Battle.FightersLeft)
        {
            var tile = Ground.FormationHexgridPosition[fighter.Formation];
            tile.Fighter = fighter;
            if (fighter == mover || fighter.IsDead) tile.Enable(false);
        }
    }

    /// <summary>
    /// Moves a fighter, without one the current fighter, to a tile, or swaps it with another.
    /// The tiles change at once; the figures follow.
    /// </summary>
    public IEnumerator<Wait> ChangeFormation(Fighter? actingFighter, Fighter? targetFighter,
        FormationTile formationTile, bool finishCommand)
    {
        var mover = actingFighter ?? Battle.CurrentFighter!;
        Fighter[] movers = targetFighter == null ? [mover] : [mover, targetFighter];
        World.Get<Sounds>().Play("Interface Combat Formation Move Start");
        World.Get<Sounds>().Play("Interface Combat Formation Move End", delay: LandingSeconds);
        OnChangeFormationStart.Raise();
        Battle.StopChoosing();
        Battle.OnCommand.Raise(CombatCommand.FORMATION);
        Battle.UI.CloseCommandMenu();
        Ground.Formation(false);
        ChangeTiles(mover, targetFighter, formationTile);

        MoveFighterBack(mover);
        yield return Wait.Seconds(StepSeconds);
        MoveFighterBack(targetFighter);
        yield return Wait.Seconds(targetFighter == null ? ShortPauseSeconds : PauseSeconds);
        foreach (var fighter in movers) Ground.SetFormation(fighter);
        MoveFighterFront(mover);
        yield return Wait.Seconds(StepSeconds);
        MoveFighterFront(targetFighter);
        yield return Wait.Seconds(PauseSeconds);
        foreach (var fighter in movers) fighter.SetActiveStatusBar(!fighter.IsDead);
        yield return Wait.Seconds(PauseSeconds);
        foreach (var fighter in movers) fighter.FighterStatus.SetFormationStatus();

        if (finishCommand && Battle.CurrentFighter is { FormationOnly: false, Character.Roleplayer: RoleplayerType.Thinker })
            Battle.ReturnToMenu();
        else if (finishCommand) Battle.FinishCommand();
        OnChangeFormationEnd.Raise();
    }

    public override void Reset()
    {
        base.Reset();
        ground?.Formation(false);
    }

    void ChangeTiles(Fighter mover, Fighter? partner, FormationTile tile)
    {
        if (partner != null) (tile, partner.Formation) = (partner.Formation, mover.Formation);
        else if (mover.FighterType != TypeFighter.ENEMY) Newcomer(tile)?.Formation = mover.Formation;
        if (tile != FormationTile.NONE) mover.Formation = tile;
        if (mover.FighterType == TypeFighter.ENEMY) return;

        foreach (var hex in Ground.FormationHexgridPosition.Values)
            hex.TeamWork(Battle.FightersLeft.Exists(fighter => fighter.TeamWork && fighter.Formation == hex.FormationTile));
        GameManager.Instance.SlotData.PlayerData.SelectedFormationTile =
            CharacterManager.Instance.MainCharacters.Aggregate(FormationTile.NONE, (taken, hero) => taken | hero.Formation);
    }

    /// <summary>Whoever has sat down in the middle of a battle has a tile already, but is not on the field yet.</summary>
    static Character? Newcomer(FormationTile tile) => CharacterManager.Instance.MainCharacters.Find(hero =>
        hero.Formation == tile && !Battle.FightersLeft.Exists(fighter => fighter.Character == hero));

    static void MoveFighterBack(Fighter? fighter)
    {
        if (fighter == null) return;
        fighter.SetActiveStatusBar(false);
        fighter.Owner.MoveBy(new(Outwards(fighter), 0, 0), SlideSeconds).Eased(Eases.OutSine);
        fighter.Sprite.SetTweenAlpha(0);
    }

    static void MoveFighterFront(Fighter? fighter)
    {
        if (fighter == null) return;
        fighter.Owner.MoveTo(default, SlideSeconds).From(new System.Numerics.Vector3(Outwards(fighter), 0, 0)).Eased(Eases.OutSine);
        fighter.Sprite.SetTweenAlpha(1);
    }

    static float Outwards(Fighter fighter) => fighter.FormationTileSide == FormationTileSide.Right ? Slide : -Slide;
}
