using Engine.Scene;
using Orvane.SpaceTravel;

namespace Orvane.TravelSystem;

/// <summary>Whom the party can fight on the ground of a map.</summary>
public abstract partial class TravelManager<T>
{
    const string PlaceholderEnemy = "ENEMY-MOTHTOID";

    /// <summary>Those of the lair at which the ship stands, or else those of the map.</summary>
    public virtual GroundEnemyData[] GetGroundEnemyData()
    {
        if (CurrentShipGate is Lair lair) return [.. lair.Monsters, .. lair.EliteMonsters];
        if (HexGenerator.CurrentModule is { } module) return module.GroundEnemies;
        Log.Error("[TravelManager<T>] Couldn't get a ground enemy data on module: {0}. Returning placeholder...");
        return [new(PlaceholderEnemy)];
    }

    void LoadRecipes()
    {
    }

    void LevelEnemies()
    {
        var module = HexGenerator.CurrentModule!;
        if (module.GroundEnemies.Length == 0)
            Log.Info($"[TravelManager<T>] Couldn't get a ground enemy data on module: {module.ModuleID}. Returning placeholder...");
        foreach (var enemy in module.GroundEnemies.Concat(Gates.OfType<Lair>().SelectMany(lair => lair.Monsters.Concat(lair.EliteMonsters))))
            enemy.BaseLevel = module.BaseLevel;
    }
}
