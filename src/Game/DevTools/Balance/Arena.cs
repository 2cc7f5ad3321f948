using Engine.Scene;
using Engine.Storage;
using Orvane.Bootstrap;
using Orvane.Core;
using Orvane.GroundCombat;
using Orvane.GroundCombat.EnemySystem;

namespace Orvane.DevTools;

/// <summary>How a battle went.</summary>
/// <param name="Margin">The party's share of hit points at the end, less the enemies' share: 1 is untouched, -1 is helpless.</param>
public sealed record BattleOutcome(bool Won, int Rounds, float Margin);

/// <summary>The real game without a window, in which one battle after another is fought as fast as the processor allows.</summary>
public sealed class Arena
{
    /// <summary>No rule of a battle hangs on the length of a frame, so long ones are used.</summary>
    const double FrameSeconds = 0.1, LongestBattle = 3600;
    const int BootFrames = 4;
    const float Speed = 5;

    public Arena(ulong seed)
    {
        World = new World(seed);
        World.Provide(new DataFolder("data", new MemoryDisk()));
        GameScene.Register(World);
        World.Scenes.Load(GameScene.Name);
        for (var frame = 0; frame < BootFrames; frame++) World.Step(FrameSeconds);
        World.Clock.TimeScale = Speed;
    }

    public World World { get; }

    /// <summary>Begins a new campaign with these heroes, and fights to the end.</summary>
    public BattleOutcome Fight(IEnumerable<HeroBuild> party, string? companion, BattleRecipe recipe, SensiblePlayer player)
    {
        StoryPreview.ClearTable();
        foreach (var hero in party) hero.Seat();
        if (companion != null)
            GameManager.Instance.SlotData.PlayerData.PartyMember = [new() { PartyID = companion, Formation = FormationTile.NONE }];

        var battle = GroundCombatManager.Instance;
        GroundCombatManager.Start(recipe);
        Fighter[] heroes = [];
        var (margin, end) = (0f, World.Clock.Time + LongestBattle);
        while (GameManager.Instance.ActiveManager == battle)
        {
            if (World.Clock.Time > end) throw new InvalidOperationException($"A battle hangs in round {battle.Round}.");
            if (battle.IsInCombat)
            {
                heroes = [.. battle.FightersLeft.OfType<FighterCharacter>()];
                margin = ShareLeft(heroes) - ShareLeft(battle.Fighters.Values.OfType<FighterEnemy>());
                player.Act();
            }
            World.Step(FrameSeconds);
        }
        ResultManager.Instance.OnCloseAction.RemoveAll();
        if (World.LogBuffer.Lines.FirstOrDefault(line => line.Level == LogLevel.Error) is { Text: { } error })
            throw new InvalidOperationException(error);
        return new(battle.Result.PlayerWin, battle.Round, margin);
    }

    static float ShareLeft(IEnumerable<Fighter> side) => side.Sum(one => one.HP) / (float)side.Sum(one => one.Attributes.MaxHP);
}
