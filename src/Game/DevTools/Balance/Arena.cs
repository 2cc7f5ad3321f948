using Engine.Scene;
using Orvane.DevTools.Autoplay;
using Orvane.GroundCombat.Commands;

namespace Orvane.DevTools;

/// <summary>How a battle went.</summary>
/// <param name="Margin">The party's share of hit points at the end, less the enemies' share: 1 is untouched, -1 is helpless.</param>
/// <param name="Fallen">How many heroes lay on the ground at the end.</param>
/// <param name="HardestBlow">See <see cref="BlowWatch"/>, for <paramref name="Felled"/> too.</param>
/// <param name="DullTurns">See <see cref="DullWatch"/>.</param>
/// <param name="BossTurns">See <see cref="BossWatch"/>, for <paramref name="BossTricks"/> too.</param>
public sealed record BattleOutcome(
    bool Won, int Rounds, float Margin, bool CompanionFell, int Fallen, float HardestBlow, int Felled, int DullTurns,
    int BossTurns, int BossTricks);

/// <summary>Somebody who plays the heroes of a battle.</summary>
public interface IBattlePlayer
{
    /// <summary>Called in every frame of the battle.</summary>
    void Act();
}

/// <summary>The real game without a window, in which one battle after another is fought as fast as the processor allows.</summary>
public sealed class Arena
{
    /// <summary>No rule of a battle hangs on the length of a frame, so long ones are used.</summary>
    const double FrameSeconds = 0.1;
    const int LongestBattle = 50_000;      // frames: some hundred rounds
    const float Speed = 10;

    public Arena(ulong seed)
    {
        World = HeadlessGame.Start(seed).World;
        World.Clock.TimeScale = Speed;
        StoryPreview.ClearTable();
    }

    public World World { get; }

    /// <summary>Seats these heroes, packs their bag and fights to the end.</summary>
    public BattleOutcome Fight(IEnumerable<HeroBuild> party, string? companion, BattleRecipe recipe,
        IBattlePlayer player, IEnumerable<(string Item, int Count)>? bag = null)
    {
        CharacterManager.Instance.Clear();
        InventoryManager.Instance.PlayerInventory = [.. (bag ?? []).Select(thing => new ItemInfo(thing.Item, thing.Count))];
        GameManager.Instance.SlotData.PlayerData.PartyMember = companion == null ? [] : [new() { PartyID = companion }];
        foreach (var hero in party) hero.Seat();

        var battle = GroundCombatManager.Instance;
        GroundCombatManager.Start(recipe);
        var (margin, companionFell, fallen, end) = (0f, false, 0, World.Clock.Frame + LongestBattle);
        var (blows, dullness, boss) = (new BlowWatch(), new DullWatch(), new BossWatch());
        while (GameManager.Instance.ActiveManager == battle)
        {
            if (World.Clock.Frame > end) throw new InvalidOperationException($"A battle hangs in round {battle.Round}.");
            if (battle.IsInCombat)
            {
                var everybody = battle.Fighters.Values;
                margin = ShareLeft<FighterCharacter>(everybody) - ShareLeft<FighterEnemy>(everybody);
                companionFell = everybody.Any(fighter => fighter is FighterNPC { IsDead: true });
                fallen = everybody.Count(fighter => fighter is FighterCharacter { IsDead: true });
                blows.Look(battle);
                dullness.Look(battle);
                boss.Look(battle);
                player.Act();
            }
            World.Step(FrameSeconds);
        }
        ResultManager.Instance.OnCloseAction.RemoveAll();
        if (World.Errors() is [var error, ..]) throw new InvalidOperationException(error);
        return new(battle.Result.PlayerWin, battle.Round, margin, companionFell, fallen,
            blows.HardestBlow, blows.Felled, dullness.LongestRow, boss.Turns, boss.Tricks);
    }

    static float ShareLeft<T>(IEnumerable<Fighter> everybody) where T : Fighter =>
        DamageRules.ShareOfHealth(everybody.OfType<T>().Select(one => one.Health));
}
