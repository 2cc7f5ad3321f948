using Engine.Scene;

namespace Orvane.GroundCombat.EnemySystem;

/// <summary>An older way to list enemies, by id. Battles use <see cref="FighterDef"/> instead.</summary>
public sealed class EnemyData
{
    public List<EnemyBase> enemies = [];
    public Dictionary<string, EnemyBase> enemiesRef = [];

    /// <summary>Lists the enemies by id. Of two with the same id the first counts.</summary>
    public void InitializerDictionary()
    {
        foreach (var enemy in enemies) enemiesRef.TryAdd(enemy.ID, enemy);
    }
}

/// <summary>One enemy of the older list.</summary>
public sealed class EnemyBase
{
    public string ID { get; set; } = "";
    public string Name { get; set; } = "";
    public int Level { get; set; } = 1;
    public FormationTile Formation { get; set; }
    public string Sprite { get; set; } = "";
    public EnemyCombat Combat { get; set; } = new();
}

/// <summary>What such an enemy brings into a fight.</summary>
public sealed class EnemyCombat
{
    public SpriteCombatAnimator? sprite;
    public List<Status> status = [];

    public CombatAttributes Attributes { get; set; } = new();
    public int CombatID { get; set; }
}

/// <summary>Marks an object as an enemy of the older kind.</summary>
public sealed class Enemy : Component;
