using Engine.Scene;

namespace Orvane.TravelSystem;

/// <summary>What the party meets on a map: events on the way, and fights on the ground.</summary>
public abstract partial class TravelManager<T>
{
    const string PlaceholderRecipe = BattleRecipe.Folder + "RECIPE_PLACEHOLDER";

    string[] recipePaths = [];
    string lastRecipe = "";

    /// <summary>The fights of the current map, at its level. Never empty once a map is there.</summary>
    public BattleRecipe[] Recipes { get; private set; } = [];

    public virtual EnemyRecipe[] GetRandomRecipe() => DrawRecipe().EnemyRecipes;

    /// <summary>The enemies of the lair at which the ship stands, or else those of the map.</summary>
    public virtual GroundEnemyData[] GetGroundEnemyData()
    {
        if (CurrentShipGate is Lair lair) return [.. lair.Monsters, .. lair.EliteMonsters];
        if (HexGenerator.CurrentModule is { } module) return module.GroundEnemies;
        Log.Error("[TravelManager<T>] Couldn't get a ground enemy data on module: none. Returning placeholder...");
        return [new(EnemyIdsInCode.Fallback)];
    }

    /// <summary>One of the fights of this map, with what it is worth. None comes twice running where there is another.</summary>
    protected BattleRecipe DrawRecipe()
    {
        if (Recipes is [])
        {
            Log.Error("[TravelManager<T>] Couldn't load a recipe on module: " + HexGenerator.CurrentModuleID);
            return BattleRecipe.Load(PlaceholderRecipe)!;
        }
        int[] others = [.. Enumerable.Range(0, Recipes.Length).Where(i => recipePaths[i] != lastRecipe)];
        var index = others is [] ? 0 : World.Dice.Pick(others);
        lastRecipe = recipePaths[index];
        Log.Info("[TravelManager<T>] Recipe selected: " + Path.GetFileName(recipePaths[index]));
        return Recipes[index];
    }

    /// <summary>The roll for one stretch of the way: mostly no event, or else all the good or all the bad ones of these.</summary>
    protected TravelEventData[] DrawEvents(TravelEventData[] valid, EventOdds odds, bool preferGood = false)
    {
        var drawn = World.Dice.Float(0, 1);
        if (valid.Length == 0 || drawn > odds.Any) return [];
        Log.Info(FormattableString.Invariant($"random event >> {drawn} <= {odds.Any}"));

        var good = valid.Count(data => data.IsGood);
        var hasRomantic = CharacterManager.Instance.Characters.Exists(hero => hero.Roleplayer == RoleplayerType.Romantic);
        var isGood = TravelEventRules.IsGoodEvent(
            odds, preferGood ? 0 : World.Dice.Float(0, 1), good, valid.Length - good, Game.PerkStats.BetterEventsChanceBonus, hasRomantic);
        return Array.FindAll(valid, data => data.IsGood == isGood);
    }

    /// <summary>The fight that an event has brought about. There is no running away from it.</summary>
    /// <param name="lead">What comes first; it is told how to begin the fight.</param>
    protected static void StartEventFight(Action onEnd, Action<Action>? lead = null)
    {
        var battle = GroundCombatManager.Instance;
        var recipe = RecipeAtPartyLevel(TravelEventManager.Instance.RecipePath);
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
        var module = HexGenerator.CurrentModule!;
        var library = World.Get<ModuleLibrary>();
        var files = module is PlanetaryModuleData { Biome: not Biome.Normal } planet ? library.Recipes(module.ModuleID, planet.Biome) : [];
        string[] paths = [.. (files is [] ? library.Recipes(module.ModuleID) : files).Select(file => file.Path)];
        if (paths is []) Log.Info($"[TravelManager<T>] Couldn't load a recipe on module: {module.ModuleID}. Returning placeholder...");
        recipePaths = paths is [] ? [PlaceholderRecipe] : paths;
        Recipes = Array.ConvertAll(recipePaths, path => AtLevel(BattleRecipe.Load(path)!, module.BaseLevel));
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
