/*
 * Fills a save slot with the records of a long campaign and then changes them slightly on demand.
 * Play starts the slot, writes campaign, location, inventory and player data, sets story flags,
 * gathers heroes, generates two maps and saves everything last. GoOn works on the records that
 * Play left in the game manager, so it needs a running campaign. Nearly all bulk comes from
 * Numbered, which makes ids by counting.
 */
using Orvane.Core;
using Orvane.Mission;
using Orvane.SpaceBattle;
using Orvane.TravelSystem;

namespace Orvane.DevTools;

/// <summary>
/// A campaign as it looks after many hours: nine heroes, a thousand flags, missions of every group. For measuring
/// what saving costs, and for trying out what only a long game brings.
/// </summary>
public static class LateCampaign
{
    /// <summary>Starts it in a slot. Whatever was there moves to the backup folder.</summary>
    public static bool Play(SlotGameData slot)
    {
        // Nothing below runs if the slot cannot be started, so the records of whatever was loaded
        // before are not overwritten by this method.
        if (!SaveManager.Instance.Play(slot, records: null)) return false;
        var records = GameManager.Instance.SlotData;
        Fill(records.CampaignData);
        records.LocationData = new() { CurrentSpaceModuleD = "ALPHA_SYSTEM", CurrentGateId = "TANTON", CurrentCityId = "TANTON_CITY" };
        records.InventoryData.Credits = 12_345;
        // Amounts run from 1 to 9 and start over: the first item has 1, the ninth 9, the tenth 1
        // again. None is zero.
        records.InventoryData.PlayerInventory = [.. Numbered(80, "ITM-THING").Select((id, number) => new ItemInfo(id, number % 9 + 1))];
        records.InventoryData.EquippedMetashopItems = ["", ""];
        records.PlayerData.DungeonMaster = new()
        {
            CurrentHead = "cat",
            CurrentBody = "robe",
            CurrentChair = "throne",
            CurrentAddOn = "duck",
        };
        records.PlayerData.PartyMember = [new() { PartyID = "PARTY-USHERIFF", Formation = FormationTile.BACK_BOTTOM }];
        records.PlayerData.TimePlayedHours = 41;
        SetFlags();
        Gather();
        // Generates and saves the maps of the system and the planet that the location data above
        // names, so the campaign has them where it stands.
        foreach (var id in (string[])["ALPHA_SYSTEM", "TANTON"]) SystemModuleGenerator.Load(id)!.Generate(HexLayout.Usual).Save();
        // Comes last so that the flags, heroes and records set above are all in the save.
        SaveManager.Instance.SaveEverything();
        return true;
    }

    /// <summary>Changes a little in every record, so that the next save has all of them to write.</summary>
    public static void GoOn()
    {
        // Touches one value in each of five records. Calls add up: the city id grows by a plus
        // sign each time and so stops naming a real city, while the volume flips, 0.8 to 0.2 and
        // back.
        var game = GameManager.Instance;
        game.GameData.MusicVolume = 1 - game.GameData.MusicVolume;
        game.SlotData.CampaignData.Reputation++;
        game.SlotData.LocationData.CurrentCityId += "+";
        game.SlotData.InventoryData.Credits++;
        game.SlotData.PlayerData.TimePlayedHours++;
    }

    static void Fill(CampaignData campaign)
    {
        campaign.SpaceshipDice = SpaceshipDice.D20;
        campaign.Reputation = 4200;
        campaign.FirstNPCTalk = false;
        campaign.EnabledBiomes = [Biome.Fire, Biome.Swamp];
        // Adds to the groups that the new campaign already has, whereas the lists assigned around
        // it replace what was there.
        campaign.LoadedEventGroups.AddRange(Numbered(12, "Episode"));
        campaign.NPCTalkData = [.. Numbered(30, "NPCTALK").Select(id => new NPCTalkData(id, [.. Numbered(12, "Somebody")]))];
        // 120 systems with four gates each make 480 gate entries. The gate ids repeat from system
        // to system.
        campaign.CosmaraData.TravelSystems = [.. Numbered(120, "PLANET").Select(id =>
            new TravelSystemData(id, [.. Numbered(4, "GATE")], SystemDataType.PlanetaryTravel))];
        campaign.BiomeLocalizationID = new()
        {
            FireLocalizationIDs = [.. Numbered(30, "PLANET-FIRE")],
            IceLocalizationIDs = [.. Numbered(30, "PLANET-ICE")],
        };

        var hunt = new MissionCreateTypeInfo(new("MC_HUNT", null, visible: true));
        hunt.TypeParams[0] = new()
        {
            Prefix = "npcs",
            TypeData = [.. Numbered(20, "NPC").Select(id => new BaseInfo(id, null, visible: true))],
        };
        // Relies on the new campaign having a MissionCreate; without one this throws.
        campaign.MissionCreate!.MissionTypes.Add(hunt);
        campaign.MainMission = Mission("EP5_MAIN", MissionGroup.MainQuest, new MidSpaceStoryMissionInfo { MidStoryMission = "EP5_MID" });
        campaign.SideMission = Mission("SIDE_HUNT", MissionGroup.SideQuest,
            new HuntMissionInfo { EliteCount = 3, MissionPrefix = "HUNT_VAL_" });
        campaign.ClassMission = Mission("CLASS_HEAVY", MissionGroup.ClassQuest,
            new MissionCreateInfo { MissionGroup = MissionGroup.ClassQuest });
    }

    /// <summary>
    /// Derives all texts and objectives from the id: EP5_MAIN gives EP5_MAIN_TITLE, with
    /// EP5_MAIN_OBJ1 as the last objective and EP5_MAIN_OBJ2 as the current one. The type is Hunt
    /// for every group; only group and kind vary.
    /// </summary>
    static MissionInfo Mission(string id, MissionGroup group, MissionCreateInfo kind) => new($"{id}_TITLE", $"{id}_DESCRIPTION")
    {
        Group = group,
        Type = MissionType.Hunt,
        CurrentObjective = $"{id}_OBJ2",
        LastObjective = $"{id}_OBJ1",
        TargetLocations = [new("TANTON", "TANTON_CITY"), new("Bridge")],
        EnemiesToDefeat = [new() { EnemyId = "ENEMY-GOBLIN", EnemyLevel = 12 }],
        CurrentCreateMission = kind,
    };

    static void SetFlags()
    {
        // The three loops write 400, 400 and 100 flags, and the four lines after them bring it to
        // 904.
        foreach (var key in Numbered(400, "choiceMade")) StoryPrefs.SetBool(key, true);
        foreach (var key in Numbered(400, "mc-PLANET")) StoryPrefs.SetInt(key, 10);
        foreach (var key in Numbered(100, "npcName")) StoryPrefs.SetString(key, "somebody's name");
        StoryPrefs.SetFloat("luck", 0.1f);
        StoryPrefs.SetInt(StoryFlags.CurrentEpisode, 5);
        StoryPrefs.SetBool(StoryFlags.PlayerCreated, true);
        StoryPrefs.SetBool("storyStarted", true);
    }

    /// <summary>One hero of each personality; the first four sit at the table.</summary>
    static void Gather()
    {
        var party = CharacterManager.Instance;
        party.LoadCharacters();
        // Leaves out the lowest value of each enum. GetValues sorts by value, so a new member can
        // change who gets which trade.
        var (players, trades, peoples) = (Enum.GetValues<RoleplayerType>()[1..],
            Enum.GetValues<Classes>()[1..], Enum.GetValues<Races>()[1..]);
        for (var i = 0; i < players.Length; i++)
        {
            // The shift gives the first four the tiles with values 1, 2, 4 and 8. Later heroes get
            // the zero value of both enums.
            var (chair, tile) = i < 4 ? (Chairs.All[i], (FormationTile)(1 << i)) : default;
            // Races start over when they run out, but trades do not: there must be at least as
            // many trades as personalities.
            var hero = SampleHeroes.Make(players[i].ToString(), chair, tile, players[i], trades[i], peoples[i % peoples.Length]);
            hero.Level = new() { CurrentLevel = 30, NextLevelExperience = GameFormulas.XP(30) };
            hero.Combat.Skills.BoughtSkillsID = [.. Numbered(20, "SKILL")];
            party.NewCharacter(hero);
        }
        // Runs once the whole party has been added, so that it covers everyone, and without the
        // sound.
        party.RecoverMainCharacters(playSFX: false);
    }

    /// <summary>
    /// Counts from 1 and is evaluated lazily, so callers that keep the ids spread them into a
    /// collection: a count of 3 and the name GATE give GATE_1, GATE_2 and GATE_3.
    /// </summary>
    static IEnumerable<string> Numbered(int count, string name) => Enumerable.Range(1, count).Select(number => $"{name}_{number}");
}
