using Engine.Content;
using Engine.Drawing;
using Engine.Flow;
using Engine.Scene;
using Engine.Storage;

namespace Orvane.Bootstrap;

/// <summary>Puts a game together in an empty world: every host begins here, be it a window or a test.</summary>
public static class GameStart
{
    /// <summary>Content says which class it wants from each of these.</summary>
    static readonly Type[] namedInContent =
        [typeof(Command), typeof(IAuthoredComponent), typeof(Emitter), typeof(Status), typeof(SystemModuleGenerator)];

    /// <summary>
    /// Opens the first scene. Whoever works on the game may skip the logos with "menu",
    /// "bridge", or a "table" where nothing happens yet.
    /// </summary>
    public static void Begin(World world, string at = "")
    {
        WarmUp();
        foreach (var kind in namedInContent) Subtypes.ByName(kind);     // two classes of one name have to stop the game here
        world.Get<SaveKey>();       // and so has an invalid key, not at the first save
        Texts.Language = world.Get<Preferences>()[SettingsManager.LanguageKey] ?? "EN";
        world.Scenes.Register(Logos.Scene, () => world.Add(Logos.Scene).Add<Logos>());
        world.Scenes.Register(Loading.Scene, () => world.Add(Loading.Scene).Add<Loading>());
        GameScene.Register(world, at switch { "bridge" => Module.HUB, "table" => Module.None, _ => Module.Default });
        world.Scenes.Load(at == "" ? Logos.Scene : GameScene.Name);
    }

    /// <summary>Prepares for all records that are read from files or copied, beside everything else.</summary>
    public static Task WarmUp() => RecordXml.WarmUp(
        typeof(GameData), typeof(CampaignData), typeof(PlayerData), typeof(InventoryData), typeof(LocationData), typeof(CharacterData),
        typeof(CharacterBase), typeof(ItemCollectionData), typeof(SpaceModuleData), typeof(PlanetaryModuleData),
        typeof(DungeonModuleData), typeof(DungeonMasterData), typeof(SpaceEventLogicData[]), typeof(SpaceEventLocalizationData[]));
}
