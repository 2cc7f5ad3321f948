/*
 * Lets a planet yield a treasure once the enemies beaten there reach a stored threshold, and plays
 * its story when the ship stands on its node. ProcessTreasureIcon, called when the planet starts,
 * picks the node and writes it to TreasureNodeID. On landing, CheckTreasureNode compares that with
 * the ship's node and lets StartTreasureStory choose and start a story. OnTreasureFinished runs as
 * that story's callback, clears the node and reopens the land hub. The field specialsAfterThis
 * carries the new count of specials from the start of the story to its end.
 */
using Engine.Content;
using Engine.Scene;

/// <summary>When enough enemies have been beaten on a planet, a treasure turns up on it.</summary>
public sealed partial class PlanetaryTravelManager
{
    /// <summary>How many special treasures the party will have once the open one is taken.</summary>
    int specialsAfterThis;

    /// <summary>Places the treasure if one is due. Its node shows it.</summary>
    public void ProcessTreasureIcon()
    {
        var planet = CurrentModule!;
        var step = PlanetRules.EnemiesPerTreasure(Game.PerkStats.TreasureSpawnBonus);
        var thresholdKey = PlanetFlags.EnemiesToTreasure(planet.ModuleID);
        // Zero or less counts as not set yet, so the first visit puts the threshold one step up.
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
            // Counted from the present kills, not from the old threshold: with a step of 5, a
            // threshold of 5 and 7 kills, the next treasure is due at 12.
            StoryPrefs.SetInt(thresholdKey, kills + step);
            SaveManager.Instance.SaveEverything();
            Log.Info($"planetaryModuleData.TreasureNodeID == {planet.TreasureNodeID}");
        }
        if (planet.TreasureNodeID >= 0) Log.Info($"Placing treasure on nodeID = {planet.TreasureNodeID}");
    }

    public void CheckTreasureNode()
    {
        // TreasureNodeID is -1 when there is no treasure, so without the first test a ship at node
        // -1 would match it.
        if (CurrentNodeID >= 0 && CurrentModule?.TreasureNodeID == CurrentNodeID) StartTreasureStory();
    }

    public void StartTreasureStory()
    {
        var drawn = World.Dice.Float(0, 1);
        var found = StoryPrefs.GetInt(PlanetFlags.SpecialTreasures);
        var folder = PlanetRules.IsSpecialDue(found, StoryPrefs.GetInt(StoryFlags.CurrentEpisode))
            ? PlanetRules.SpecialTreasure
            : PlanetRules.TreasureFolder(drawn, found);
        specialsAfterThis = found;
        string story;
        // Specials are numbered by how many were found: after two, the name ends in _02. If no
        // such story is shipped, the consumable folder takes its place and the count stays.
        if (folder == PlanetRules.SpecialTreasure && ContentFolder.Shipped.Find(StoryManager.PathOf($"{folder}_0{found}")) != null)
        {
            story = $"{folder}_0{found}";
            Log.Info(FormattableString.Invariant($"Special treasure selected {found}; randomValue = {drawn}"));
            specialsAfterThis++;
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
        CurrentModule!.TreasureNodeID = -1;
        // Stored only now, so a story that does not reach its end leaves both the count and the
        // node as they were.
        StoryPrefs.SetInt(PlanetFlags.SpecialTreasures, specialsAfterThis);
        StoryManager.Instance.DisableNPCs();
        StoryManager.Instance.Clean();
        HUBManager.Open(HUB.Land);
    }
}
