using Engine.Scene;

namespace Tests;

/// <summary>A headless game with a party at the table, which fights by mouse and keys.</summary>
sealed class BattleTable : IDisposable
{
    public BattleTable(ulong seed = 1, params CharacterBase[] heroes)
    {
        Game = HeadlessGame.Start(seed, startModule: Module.Story);
        SaveManager.Instance.Play(SlotGameData.Slot1, null);
        GameManager.Instance.CalculateGlobalPlayerStats(newGame: true);
        Player = new(Game.World);
        foreach (var hero in heroes.Length > 0 ? heroes : SampleHeroes.Regulars(level: 5)) CharacterManager.Instance.NewCharacter(hero);
    }

    public HeadlessGame Game { get; }
    public Player Player { get; }
    public World World => Game.World;
    public GroundCombatManager Battle => GroundCombatManager.Instance;

    /// <summary>Returns when both sides stand on the field.</summary>
    public void Start(params EnemyRecipe[] enemies)
    {
        GroundCombatManager.Start(new BattleRecipe(enemies));
        Game.RunUntil(() => Battle.IsInCombat);
    }

    /// <summary>Answers the hero whose turn it is, or nobody when the battle is over.</summary>
    public Fighter? AwaitTurn()
    {
        Game.RunUntil(() => Battle.AwaitsOrder || !Battle.IsInCombat);
        return Battle.IsInCombat ? Battle.CurrentFighter : null;
    }

    /// <summary>The enemies let their turns go by.</summary>
    public void Pacify() => Battle.FightersRight.ForEach(enemy => enemy.Behaviour = null);

    public void Click(Fighter fighter) => Player.Click(fighter.Sprite.Figure);

    /// <summary>Everybody hits the first enemy within reach, to the end.</summary>
    public void FightItOut()
    {
        while (AwaitTurn() != null) Click(Battle.FightersRight.First(enemy => enemy is { Selectable: true, IsDead: false }));
    }

    public void Dispose() => Game.Dispose();
}
