using Engine.Content;

namespace Orvane.SpaceTravel;

/// <summary>Where the monsters of a planet live, with their elite.</summary>
public sealed class Lair : ScenaryGate
{
    /// <summary>Its monsters and recipes are those of the lair with the same last letter in the template of the planet's biome.</summary>
    public bool LoadBiomeEnemies { get; set; }

    public GroundEnemyData[] Monsters { get; set; } = [];
    public GroundEnemyData[] EliteMonsters { get; set; } = [];
    [Id<RecipeIds>] public string[] EnemiesRecipe { get; set; } = [];
    [Id<RecipeIds>] public string[] EliteEnemiesRecipe { get; set; } = [];

    public Lair? GetBiomeLair(Biome planetBiome)
    {
        var name = $"LAIR_{planetBiome.ToString().ToUpperInvariant()}_{GateName.LastOrDefault()}";
        return World.Get<ModuleLibrary>().Template($"{PlanetaryModuleGenerator.TemplateOf(planetBiome)}/{name}")?.Build().Get<Lair>();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        if (!LoadBiomeEnemies || Planet is not { } planet || GetBiomeLair(planet.Biome) is not { } template) return;
        (Monsters, EliteMonsters) = (template.Monsters, template.EliteMonsters);
        (EnemiesRecipe, EliteEnemiesRecipe) = (template.EnemiesRecipe, template.EliteEnemiesRecipe);
    }
}
