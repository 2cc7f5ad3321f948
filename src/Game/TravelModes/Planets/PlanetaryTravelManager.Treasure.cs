using Engine.Content;
using Engine.Scene;
using Orvane.Core;
using Orvane.Mission;
using Orvane.SpaceTravel;

/// <summary>Every so many enemies beaten on a planet, a treasure turns up on it.</summary>
public sealed partial class PlanetaryTravelManager
{
    /// <summary>Places the treasure if one is due. Its node shows it.</summary>
    public void ProcessTreasureIcon()
    {
        var planet = CurrentModule!;
        var (step, thresholdKey) = (PlanetRules.EnemiesPerTreasure(Game.PerkStats.TreasureSpawnBonus),
            PlanetFlags.EnemiesToTreasure(planet.ModuleID));
        if (StoryPrefs.GetInt(thresholdKey) <= 0) StoryPrefs.SetInt(thresholdKey, step);
        var kills = StoryPrefs.GetInt(PlanetFlags.Enemies(planet.ModuleID));
        if (kills >= StoryPrefs.GetInt(thresholdKey) && planet.TreasureNodeID < 0)
        {
            if (PlanetRules.TreasureNodes(planet) is not [_, ..] candidates)
            {
                Log.Error("No empty nodes to place a treasure...");
                return;
            }
            planet.TreasureNodeID = World.Dice.Pick(candidates);
            StoryPrefs.SetInt(thresholdKey, kills + step);
            SaveTreasure(planet);
            Log.Info($"planetaryModuleData.TreasureNodeID == {planet.TreasureNodeID}");
        }
        if (planet.TreasureNodeID >= 0) Log.Info($"Placing treasure on nodeID = {planet.TreasureNodeID}");
    }

    public void CheckTreasureNode()
    {
        if (CurrentNodeID >= 0 && CurrentModule?.TreasureNodeID == CurrentNodeID) StartTreasureStory();
    }

    public void StartTreasureStory()
    {
        var (drawn, found) = (World.Dice.Float(0, 1), StoryPrefs.GetInt(PlanetFlags.SpecialTreasures));
        var folder = PlanetRules.IsSpecialDue(found, StoryPrefs.GetInt(StoryFlags.CurrentEpisode))
            ? PlanetRules.SpecialTreasure
            : PlanetRules.TreasureFolder(drawn, found);
        string story;
        if (folder == PlanetRules.SpecialTreasure && ContentFolder.Shipped.Find(StoryManager.PathOf($"{folder}_0{found}")) != null)
        {
            story = $"{folder}_0{found}";
            Log.Info(FormattableString.Invariant($"Special treasure selected {found}; randomValue = {drawn}"));
            StoryPrefs.SetInt(PlanetFlags.SpecialTreasures, found + 1);
        }
        else
        {
            var path = StoryManager.StoryPath + (folder == PlanetRules.SpecialTreasure ? PlanetRules.ConsumableTreasure : folder);
            var stories = ContentFolder.Shipped.All(path).ToArray();
            var index = World.Dice.Int(0, stories.Length);
            story = Path.GetFileName(stories[index].Path);
            Log.Info(FormattableString.Invariant(
                $"Starting treasure at path {path} in index {index} from {stories.Length} itens; randomValue = {drawn}"));
        }
        AnalyticsManager.SendAnalytics("treasureOpened", new() { ["planet"] = HexGenerator.CurrentModuleID }, sendPlaytime: true);
        StoryManager.Instance.StartScriptSkein(story, "", OnTreasureFinished, keepNPC: true);
    }

    void OnTreasureFinished()
    {
        if (CurrentModule is { } planet)
        {
            planet.TreasureNodeID = -1;
            SaveTreasure(planet);
        }
        StoryManager.Instance.DisableNPCs();
        StoryManager.Instance.Clean();
        HUBManager.Open(HUB.Land);
    }

    static void SaveTreasure(PlanetaryModuleData planet)
    {
        planet.Save();
        SaveManager.Instance.Save(SaveCategory.Campaign);
    }
}
