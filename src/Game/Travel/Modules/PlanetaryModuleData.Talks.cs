using Engine.Scene;
using Engine.Time;

/// <summary>What is put on a planet's map once, when it is made: the turn of its cells, and its people.</summary>
public sealed partial class PlanetaryModuleData
{
    /// <summary>About anything: they are never used up.</summary>
    internal const string GenericTalks = "NPCTALK_GENERIC";

    const string EpisodeTalks = "NPCTALK_EP";

    static Chance Dice => World.Current.Dice;

    public override void OnLoadFromXML(SystemModuleGenerator? systemModuleGenerator)
    {
        base.OnLoadFromXML(systemModuleGenerator);
        if (systemModuleGenerator is not PlanetaryModuleGenerator planet) return;
        TakeMusicFrom(planet);
        CreateTalkData(planet);
    }

    public void SetHexagonRotation() =>
        HexagonRotation = Array.ConvertAll(HexagonDecorators, _ => 60f * Dice.Int(0, HexLayout.RingElements));

    /// <summary>The planet's own people first, then passers-by, each on a node of their own while there are any.</summary>
    public void CreateTalkData(PlanetaryModuleGenerator planetaryModuleGenerator)
    {
        var free = PlanetRules.TalkNodes(this);
        Dice.Shuffle(free);
        RandomNPCTalks = planetaryModuleGenerator.RandomNPCTalks;
        var own = planetaryModuleGenerator.FixedNPCTalks;
        NodeTalkData =
        [
            .. free.Zip(own, (node, talk) => new NodeTalkData
            {
                NodeID = node,
                NPCAnimatorID = talk.NPCAnimatorID,
                MissionID = talk.MissionID,
                BlockID = talk.BlockID,
                Specific = true,
                DoesNotRemove = talk.DoesNotRemove,
            }),
        ];

        var figures = NPCTalkManager.GetAllNPCAnimations().Except(own.Select(talk => talk.NPCAnimatorID)).ToArray();
        if (figures.Length == 0) return;
        NPCTalkManager.AddNewTalks(GameManager.Instance.SlotData.CampaignData);
        foreach (var node in free.Skip(own.Length).Take(RandomNPCTalks))
        {
            var figure = NPCTalkManager.NPC_PATH + Dice.Pick(figures);
            if (DrawTalks() is { } talks && talks.GetRandomBlockID(remove: talks.MissionID != GenericTalks) is { } block)
                NodeTalkData.Add(new() { NodeID = node, NPCAnimatorID = figure, MissionID = talks.MissionID, BlockID = block });
        }
    }

    internal void TakeMusicFrom(PlanetaryModuleGenerator planet)
    {
        (MusicID, AmbientMusicID) = (planet.MusicID, planet.AmbientMusicID);
        (CombatMusicID, BossMusicID) = (planet.CombatMusicID, planet.BossMusicID);
    }

    /// <summary>About the episode, else about the biome, else about anything. The first two kinds are used up.</summary>
    NPCTalkData? DrawTalks()
    {
        var campaign = GameManager.Instance.SlotData.CampaignData;
        if (campaign.GetNPCTalk(EpisodeTalks + StoryPrefs.GetInt(StoryFlags.CurrentEpisode)) is { BlockID.Count: > 0 } episode
            && Dice.Float(0, 1) > GenerationRules.OtherThanEpisodeTalks) return episode;
        if (Biome != Biome.Normal && campaign.GetNPCTalk(Biome.ToString()) is { BlockID.Count: > 0 } local
            && Dice.Float(0, 1) <= GenerationRules.BiomeTalks) return local;
        return campaign.GetNPCTalk(GenericTalks);
    }
}
