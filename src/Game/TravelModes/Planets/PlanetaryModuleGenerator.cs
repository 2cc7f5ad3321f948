using Engine.Scene;
using Orvane.Core;

namespace Orvane.TravelSystem;

/// <summary>A planet.</summary>
public sealed class PlanetaryModuleGenerator : SystemModuleGenerator
{
    public Biome Biome { get; set; }

    /// <summary>Which of the biomes that the player has chosen is its own; with -1 it keeps the one that it has.</summary>
    public int BiomeChoiceIndex { get; set; } = -1;

    public override SystemType Type => SystemType.Planetary;
    public override Type ModuleType => typeof(PlanetaryModuleData);

    /// <summary>A name from the pool is drawn once, and then belongs to this planet.</summary>
    public override string LocalizationID
    {
        get
        {
            if (!GetLocalizationIdFromPool) return ID;
            var (flag, pool) = (ID + "_LOCALIZATION_ID", GameManager.Instance.SlotData.CampaignData.BiomeLocalizationID?.Of(Biome) ?? []);
            if (string.IsNullOrEmpty(StoryPrefs.GetString(flag)) && pool.Count > 0)
            {
                var name = World.Current.Dice.Pick(pool);
                pool.Remove(name);
                StoryPrefs.SetString(flag, name);
            }
            return StoryPrefs.GetString(flag) ?? "";
        }
    }

    protected override int GetMinNumberOfNodesPerHexagon() => 1;
}
