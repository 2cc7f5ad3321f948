/*
 * Damages one file of a stored late campaign and lets an automatic player carry on from it. The
 * theories apply chosen damages to chosen files, while No_damage_keeps_a_player_out_of_the_game
 * draws file and damage from a seed, so that a fault can be repeated by its number. All of them
 * end in Play, which starts a Journey on the damaged disk, enters the hub and the damaged map,
 * saves, and compares the notices with the copies in the backup folder. Any exception in the log
 * ends the attempt.
 */
using System.Xml.Linq;
using Engine.Scene;
using Engine.Storage;
using Engine.Time;

namespace Tests;

/// <summary>
/// The late save with one damage in one of its files. Whatever it is, the party gets into the game and over the damaged map,
/// and plays on. DROVENAR_DAMAGED_SAVES sets how many damages of chance are tried, or with "120-125" which.
/// </summary>
[Trait("Speed", "slow")]
public sealed class DamagedSaveTests
{
    public enum Harm { Cut, Flipped, Emptied, Missing }

    const string Slot = "Slot1/", Campaign = Slot + "CampaignData", Map = Slot + "Module-";

    /// <summary>
    /// The XML Schema attributes that mark an element as null or name another type for it.
    /// </summary>
    static readonly XName nil = XName.Get("nil", "http://www.w3.org/2001/XMLSchema-instance"), type = nil.Namespace + "type";

    /// <summary>
    /// Each can land in any element, whatever its type: numbers at and beyond the limits, names
    /// from other enums, two flags at once, placeholders, dates at the ends of the calendar and a
    /// very long text.
    /// </summary>
    static readonly string[] values =
    [
        "", " ", "0", "-1", "7", "999", "9999", "1000000000", "-1000000000", "2147483647", "-2147483648", "1E+38", "NaN", "-INF", "true",
        "None", "NONE", "Human Green", "Heavy Psion", "CHAIR_1", "CHAIR_1 CHAIR_2", "FRONT_TOP", "../..", "{$dmName}{$dmName}", "<b>{0}",
        "0001-01-01T00:00:00+14:00", "9999-12-31T23:59:59", new('x', 5000),
    ];

    static readonly string[] records = ["GameData", Campaign, Slot + "PlayerData", Slot + "InventoryData", Slot + "LocationData"];

    /// <summary>Without the player's own record it is a first start, of which nobody is told.</summary>
    public static IEnumerable<object[]> BrokenFiles =>
        from file in records.Concat([Map + "SOL_EARTH", Map + "OUTER_RIM"])
        from harm in Enum.GetValues<Harm>()
        where (file, harm) is not ("GameData", Harm.Missing)
        select new object[] { file, harm };

    [Theory]
    [MemberData(nameof(BrokenFiles))]
    public void A_broken_file_ends_in_a_notice_and_a_copy(string file, Harm harm)
    {
        // The first three bytes of a file are the byte order mark, so position 3 is where its text
        // begins.
        var disk = StoredSaves.Disk(StoredSaves.Late);
        Break(disk, PathOf(file), harm, at: 3);

        Assert.True(Play(disk, file, thoroughly: false));
    }

    [Theory]
    [InlineData(Campaign, "StoryPrefsBoolValues", "", true)]
    [InlineData(Campaign, "SideMission", "", true)]
    [InlineData(Slot + "PlayerData", "CharactersData", "", true)]               // their tiles must come free
    [InlineData(Slot + "InventoryData", "Credits", "1000000000", false)]        // the next reward must not spoil the record
    public void What_is_left_of_a_record_can_be_played(string file, string element, string value, bool isNoticed)
    {
        var disk = StoredSaves.Disk(StoredSaves.Late);
        // The edited element must exist in the late save, or the test ends here with a null
        // reference.
        StoredSaves.Edit(disk, PathOf(file), record => record.Element(element)!.Value = value);

        Assert.Equal(isNoticed, Play(disk, file, thoroughly: true));
    }

    [Fact]
    public void No_damage_keeps_a_player_out_of_the_game()
    {
        // "8" gives the seeds 0 to 7, and "120-125" gives the six seeds from 120 to 125. Text that
        // is not a number throws.
        var range = (Environment.GetEnvironmentVariable("DROVENAR_DAMAGED_SAVES") ?? "8").Split('-').Select(int.Parse).ToArray();
        var seeds = range is [var first, var last] ? Enumerable.Range(first, last - first + 1) : Enumerable.Range(0, range[0]);
        // TryOne answers null for a seed that went well, and OfType drops the nulls, so only the
        // faults are left.
        var faults = seeds.AsParallel().WithDegreeOfParallelism(3).Select(TryOne).OfType<string>().ToArray();
        Assert.True(faults.Length == 0, $"{faults.Length} of {seeds.Count()}:\n{string.Join("\n\n", faults.Take(100))}");
    }

    /// <summary>What went wrong, or null.</summary>
    static string? TryOne(int seed)
    {
        var chance = new Chance((ulong)seed);
        var disk = StoredSaves.Disk(StoredSaves.Late);
        // Half of the attempts hit one of the five records and the other half a map that the save
        // really contains.
        var file = chance.Percent(50) ? chance.Pick(records) : Map + chance.Pick(StoredSaves.Maps(disk));
        var path = PathOf(file);
        var harm = chance.Pick(Enum.GetValues<Harm>());
        var damage = harm.ToString();
        // One attempt in five damages the bytes of the file; the others stay well-formed XML with
        // something wrong inside.
        if (chance.Percent(20)) Break(disk, path, harm, chance.Int(0, disk.Read(path).Length));
        else StoredSaves.Edit(disk, path, record => damage = Damage(record, chance));
        try
        {
            var isNoticed = Play(disk, file, thoroughly: true);
            // Only a cut or emptied file has to be noticed. After other damages the record may
            // still be readable, and then playing on without an exception is enough.
            return isNoticed || damage is not (nameof(Harm.Cut) or nameof(Harm.Emptied))
                ? null
                : $"seed {seed}, {file}, {damage}: unnoticed";
        }
        catch (Exception fault)
        {
            // For a StuckException the message says it all; anything else is reported with its
            // stack.
            return $"seed {seed}, {file}, {damage}: {(fault is StuckException ? fault.Message : fault)}";
        }
    }

    static string PathOf(string file) => $"{HeadlessGame.Folder}/{file}.pp";

    static void Break(MemoryDisk disk, string path, Harm harm, int at)
    {
        var bytes = disk.Read(path).ToArray();
        // Runs for every harm, with 0 where nothing is to be flipped. The position must therefore
        // lie within the file even if that is to be deleted or emptied.
        bytes[at] ^= (byte)(harm == Harm.Flipped ? 1 : 0);
        if (harm == Harm.Missing) disk.Delete(path);
        else disk.Write(path, harm switch { Harm.Cut => bytes[..Math.Max(at, bytes.Length / 2)], Harm.Emptied => [], _ => bytes });
    }

    /// <summary>Every kind of element has the same chance, or the long lists would get all the damage.</summary>
    static string Damage(XElement record, Chance chance)
    {
        // Elements are grouped by parent and own name, then one group is picked and one element in
        // it. The root is not among the descendants, so each has a parent.
        var kind = chance.Pick([.. record.Descendants().GroupBy(element => $"{element.Parent!.Name}.{element.Name}")]);
        var target = chance.Pick([.. kind]);
        var value = chance.Pick(values);
        (string Name, Action Apply)[] damages =
        [
            ("removed", target.Remove),
            ("doubled", () => target.AddAfterSelf(new XElement(target))),
            ("nil", () => target.ReplaceAll(new XAttribute(nil, "true"))),
            ("of another type", () => target.SetAttributeValue(type, chance.Pick(["HuntMissionInfo", "MidStoryMissionInfo", "Process"]))),
            .. Enumerable.Repeat<(string, Action)>(($"\"{value[..Math.Min(value.Length, 30)]}\"", () => target.Value = value), 6),
        ];
        var damage = chance.Pick(damages);
        damage.Apply();
        return $"{kind.Key} {damage.Name}";
    }

    /// <summary>
    /// Answers whether the damage was noticed: a value that is only another one cannot be. A name that nobody knows may be
    /// logged as an error; an exception may not.
    /// </summary>
    static bool Play(MemoryDisk disk, string file, bool thoroughly)
    {
        var path = PathOf(file);
        // Taken before the game starts, which may replace the file. A missing file has no bytes to
        // look for, so another map of the slot serves instead; it must not be the missing one
        // itself.
        var evidence = disk.Read(disk.Exists(path) ? path : PathOf(Map + (file == Map + "TANTON" ? "PLUTO" : "TANTON")));
        using var journey = new Journey(disk);
        journey.Game.Announce("");
        // Lines written so far are copied before listening for new ones, because a notice may
        // already have come up during the start.
        List<LogLine> log = [.. journey.World.LogBuffer.Lines];
        journey.World.LogBuffer.Written += log.Add;
        var adventurer = new Adventurer(journey.Game, new(Seed: 1));
        journey.Player.ChooseSlot("slot 1");
        journey.Player.Click("start");
        PlayUntil(() => Adventurer.IsAtHub);

        // Only a damaged map is visited. A planet is walked over, while a space map just has to
        // open at its first gate.
        var place = file.StartsWith(Map) ? SystemModuleGenerator.Load(file[Map.Length..]) : null;
        if (place is PlanetaryModuleGenerator) LookAround(place.ID);
        else if (place != null) Flying.Space.Open(place, place.Gates.First().GateName, SpaceTravelManager.Unseen);
        if (thoroughly) EndHunt();
        journey.Game.Pass(1);
        // Saves once more before the backup folder is looked at, so that copies made on saving are
        // there too.
        SaveManager.Instance.Checkpoint();

        var told = log.Exists(line => line.Text.StartsWith("Notice: ") && line.Text.Contains("Backup"));
        // Notice and copy must come together: a notice without the exact bytes in the backup
        // folder fails, and so does a copy of which nobody is told.
        Assert.Equal(told, disk.Paths.Any(copy => copy.Contains("/Backup/") && disk.Read(copy).SequenceEqual(evidence)));
        return told;

        void PlayUntil(Func<bool> reached) => adventurer.PlayUntil(() =>
        {
            // Checked each time the goal is, so an exception that the game only logged stops the
            // attempt at once and doesn't come out as a timeout.
            if (journey.World.Errors().FirstOrDefault(error => error.Contains("Exception")) is { } thrown) throw new StuckException(thrown);
            return reached();
        });

        // One whose own record is spoilt may lead nowhere. Then it is given up for another.
        void EndHunt()
        {
            var missions = MissionManager.Instance;
            // The time limit counts in the adventurer's own seconds, from the moment the hunt
            // begins.
            var end = adventurer.Chronicle.Seconds + 2000;
            // Giving up is allowed only if the campaign record itself was damaged, and only at the
            // hub. With any other file the mission has to be finished.
            PlayUntil(() => IsOver() || (file == Campaign && LeadsNowhere() && Adventurer.IsAtHub));
            // No mission is left, so there was nothing spoilt to replace.
            if (missions.SideMission is not { } spoilt) return;
            adventurer.Agenda.Wanted = [ComposerRules.Hunt];
            // Waits for a mission that is another object than the spoilt one, and then plays that
            // to its end.
            PlayUntil(() => missions.SideMission != null && missions.SideMission != spoilt);
            PlayUntil(IsOver);

            bool IsOver() => missions.SideMission == null && Adventurer.IsAtHub;
            // Either the time is up or the agenda is heading for something other than the current
            // side mission.
            bool LeadsNowhere() => adventurer.Chronicle.Seconds > end || adventurer.Agenda.Goal.Mission != missions.SideMission;
        }

        // At every place where there is somebody or something, the party does what is offered. At the last it picks a fight.
        void LookAround(string planet)
        {
            journey.Land(planet);
            var map = PlanetaryTravelManager.Instance.CurrentModule!;
            // Intersect keeps only nodes that exist on the map and lists each once, even if it has
            // both a decorator and a talk. Without thoroughness the first is enough.
            var nodes = map.NodeDecorators.Select(entry => entry.ID).Concat(map.NodeTalkData.Select(talk => talk.NodeID))
                .Intersect(map.NodesID).Take(thoroughly ? int.MaxValue : 1).ToArray();
            foreach (var node in nodes)
            {
                // Landing again for each node, since the visit before may have led away from the
                // planet.
                journey.Land(planet);
                Walking.GoDownAt(node);
                var hands = new Hands(journey.Game);
                journey.Player.Wait(1);
                if (node == nodes[^1] && hands.Try("combat")) journey.Player.Wait(1);
                hands.Try("GENERAL-ADD");
                var end = adventurer.Chronicle.Seconds + 60;
                // A visit is over when the party travels again. Back at the hub it ends on the
                // bridge, or wherever the party is after 60 seconds.
                PlayUntil(() => GameManager.Instance.ActiveManager is ITravelManager
                    || (Adventurer.IsAtHub && (adventurer.Chronicle.Seconds > end || HUBManager.Instance.CurrentHUB == HUB.Bridge)));
            }
        }
    }
}
