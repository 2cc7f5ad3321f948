using Engine.Content;
using Engine.Scene;
using Engine.Time;
using SkiaSharp;

namespace Orvane.GroundCombat.SkillTags;

/// <summary>Lets a monster call another onto a free tile, once for each affected fighter. The new one acts last.</summary>
public sealed class CommandSkillSummon : CommandSkillBase
{
    [Id<EnemyIds>] public string fighterID = "";
    /// <summary>Added to the summoner's level.</summary>
    public int levelRange;
    public bool castCheck = true;

    List<FormationTile> formation = [];

    public override IEnumerator<Wait> ApplyCommand(int index)
    {
        List<Fighter> summoners = [];
        CheckAvaiableSpace(ref summoners);
        if (summoners is [var summoner])
        {
            var called = Battle.AddFighterEnemy(fighterID, summoner.Level + levelRange, World.Dice.Pick(formation));
            BattleEffect.Show(BattleEffect.Summon, called);
            yield return Wait.For(InitiativeBarManager.Instance.AddFighter(called, -1));
            Battle.FightersAllies.Add(called);
        }
        yield return Wait.Frame;
    }

    public override void CastCheck(ref List<Fighter> fighters)
    {
        if (Battle.IsConfusedTurn) fighters.Clear();
        else if (castCheck) CheckAvaiableSpace(ref fighters);
    }

    /// <summary>Finds the tiles that the new monster fits on. With room the summoner becomes a candidate; without, nobody is.</summary>
    public void CheckAvaiableSpace(ref List<Fighter> fighters)
    {
        // The enemies' own side, not the allies of this turn: confusion swaps those.
        var taken = TileRules.All.Where(tile => Battle.FightersRight.Exists(fighter => fighter.Alive && fighter.Fills(tile))).ToHashSet();
        var free = TileRules.All.Where(tile => !taken.Contains(tile));
        var isLarge = World.Get<Templates>().Read(FighterTemplates.Enemies + fighterID)?.Get<Fighter>() is { IsLarge: true };
        if (isLarge) free = free.Where(tile => tile.IsFront() && !taken.Contains(tile.OtherRow()));
        formation = [.. free];

        if (Battle.CurrentFighter is FighterEnemy summoner && formation.Count > 0) fighters.Add(summoner);
        else fighters.Clear();
    }

    public override string GetSummary() => $"{fighterID} Level: {levelRange}";
    public override SKColor GetButtonColor() => TagColours.Harm;
}
