using Engine.Scene;
using Orvane.GroundCombat;
using Orvane.GroundCombat.EnemySystem;
using Orvane.SpaceTravel;

namespace Orvane.TravelSystem;

/// <summary>Whom the party can fight on the ground of a map.</summary>
public abstract partial class TravelManager<T>
{
    const string PlaceholderRecipe = BattleRecipe.Folder + "RECIPE_PLACEHOLDER";

    /// <summary>The fights of the current map, at its level. Never empty once a map is there.</summary>
    public BattleRecipe[] Recipes { get; private set; } = [];

    public virtual EnemyRecipe[] GetRandomRecipe() =>
        (Recipes is [] ? BattleRecipe.Load(PlaceholderRecipe)! : World.Dice.Pick(Recipes)).EnemyRecipes;

    /// <summary>Those of the lair at which the ship stands, or else those of the map.</summary>
    public virtual GroundEnemyData[] GetGroundEnemyData()
    {
        if (CurrentShipGate is Lair lair) return [.. lair.Monsters, .. lair.EliteMonsters];
        if (HexGenerator.CurrentModule is { } module) return module.GroundEnemies;
        Log.Error("[TravelManager<T>] Couldn't get a ground enemy data on module: {0}. Returning placeholder...");
        return [new(EnemyIdsInCode.Fallback)];
    }

    /// <summary>The fight that an event has brought about. There is no running away from it.</summary>
    /// <param name="lead">What comes first; it is told how to begin the fight.</param>
    protected static void StartEventFight(Action onEnd, Action<Action>? lead = null)
    {
        var (battle, recipe) = (GroundCombatManager.Instance, RecipeAtPartyLevel(TravelEventManager.Instance.RecipePath));
        battle.OnEndBattle.Add(End);
        battle.ActiveCombatCommandButtons[CombatCommand.FLEE] = false;
        if (lead == null) Begin();
        else lead(Begin);

        void Begin() => GroundCombatManager.Start(recipe);

        void End()
        {
            battle.ActiveCombatCommandButtons[CombatCommand.FLEE] = true;
            battle.OnEndBattle.Remove(End);
            onEnd();
        }
    }

    /// <summary>The fight of an event, or the placeholder where its file is missing.</summary>
    static BattleRecipe RecipeAtPartyLevel(string path) =>
        AtLevel(BattleRecipe.Load(path) ?? BattleRecipe.Load(PlaceholderRecipe)!, CharacterManager.Instance.GetAverageCharactersLevel());

    static BattleRecipe AtLevel(BattleRecipe recipe, int level)
    {
        foreach (var enemy in recipe.EnemyRecipes) enemy.BaseLevel = level;
        return recipe;
    }

    /// <summary>A planet may have fights for each biome that it can be of. Most maps need none at all.</summary>
    void LoadRecipes()
    {
        var (module, library) = (HexGenerator.CurrentModule!, World.Get<ModuleLibrary>());
        var files = module is PlanetaryModuleData { Biome: not Biome.Normal } planet ? library.Recipes(module.ModuleID, planet.Biome) : [];
        string[] paths = [.. (files is [] ? library.Recipes(module.ModuleID) : files).Select(file => file.Path)];
        if (paths is []) Log.Info($"[TravelManager<T>] Couldn't load a recipe on module: {module.ModuleID}. Returning placeholder...");
        Recipes = [.. paths.DefaultIfEmpty(PlaceholderRecipe).Select(path => AtLevel(BattleRecipe.Load(path)!, module.BaseLevel))];
    }

    void LevelEnemies()
    {
        var module = HexGenerator.CurrentModule!;
        if (module.GroundEnemies.Length == 0)
            Log.Info($"[TravelManager<T>] Couldn't get a ground enemy data on module: {module.ModuleID}. Returning placeholder...");
        foreach (var enemy in module.GroundEnemies.Concat(Gates.OfType<Lair>()
            .SelectMany(lair => lair.Monsters.Concat(lair.EliteMonsters))))
            enemy.BaseLevel = module.BaseLevel;
    }
}
