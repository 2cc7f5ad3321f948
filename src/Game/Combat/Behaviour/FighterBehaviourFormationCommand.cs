/*
 * Settles the whole move before the turn is spent: Execute asks Refusal, which lets Choose fill in
 * either a partner or a tile. Any refusal hands the turn to the failure command.
 */
using Engine.Scene;
using Engine.Time;

namespace Orvane.GroundCombat;

/// <summary>
/// Goes to the other row: by swapping with an ally of a certain type,
/// else into the line of any ally, else onto any free tile.
/// </summary>
public sealed class FighterBehaviourFormationCommand(
    FighterBehaviourFormationCommand.FormationTileTarget formationTileTarget, FighterBehaviour.FighterBehaviourType behaviourType)
    : FighterBehaviourCommand
{
    public enum FormationTileTarget { FrontRow, BackRow }

    public override IEnumerator<Wait> Execute(FighterBehaviour behaviour, Fighter fighter, int failureCommand)
    {
        if (Refusal(fighter, out var partner, out var tile) is { } refusal)
        {
            Log.Info("Behaviour: Formation - CHECK FAIL" + refusal);
            behaviour.ExecuteFailureCommand(failureCommand);
            yield break;
        }
        Log.Info("Behaviour: Formation");
        // With finishCommand set, the move itself ends the turn, so nothing here calls
        // FinishCommand.
        yield return Wait.For(Battle.FormationCommand.ChangeFormation(fighter, partner, tile, finishCommand: true));
    }

    /// <summary>Why the fighter stays, or none when it has somewhere to go.</summary>
    string? Refusal(Fighter fighter, out Fighter? partner, out FormationTile tile)
    {
        (partner, tile) = (null, FormationTile.NONE);
        if (fighter.IsLarge) return " (Large Enemy)";
        if (fighter.FighterStatus.IsConfused) return " (Status Confusion)";
        // An empty text still refuses, only without a reason in the log; null alone means go.
        if (IsWanted(fighter.Formation) || !Choose(out partner, out tile)) return "";
        // The fighter stands outside the wanted row by now, so a match is another fighter with the
        // same ID; no free tile is tried instead.
        return partner?.ID == fighter.ID ? " (Same ID)" : null;
    }

    bool IsWanted(FormationTile tile) => formationTileTarget == FormationTileTarget.FrontRow ? tile.IsFront() : tile.IsBack();

    bool Choose(out Fighter? partner, out FormationTile tile)
    {
        var allies = Battle.FightersAllies;
        // Find and FirstOrDefault below take the first match, so this order makes the choice
        // random.
        allies.Shuffle();
        tile = FormationTile.NONE;
        partner = allies.Find(ally => ally is { IsDead: false, IsLarge: false }
            && ally.Behaviour?.BehaviourType == behaviourType && IsWanted(ally.Formation));
        if (partner != null) return true;

        var free = TileRules.All.Where(IsWanted).Where(wanted => !allies.Exists(ally => ally.Fills(wanted))).ToList();
        if (free.Count == 0) return false;
        // An ally already in the wanted row yields a tile of the other row, which free never
        // holds, so it is passed over.
        tile = allies.Where(ally => !ally.IsDead).Select(ally => ally.Formation.OtherRow()).FirstOrDefault(free.Contains);
        if (tile == FormationTile.NONE) tile = World.Current.Dice.Pick(free);
        return true;
    }
}
