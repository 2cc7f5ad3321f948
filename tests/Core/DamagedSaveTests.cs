using System.Text;
using System.Xml.Linq;
using Engine.Storage;
using Engine.Time;
using Orvane.Core;
using Orvane.DevTools;
using Orvane.Mission;

namespace Tests;

/// <summary>
/// A late campaign with one random damage in one of its files, which stays well-formed XML. Whatever it is, the game goes on.
/// DROVENAR_DAMAGED_SAVES sets how many are tried.
/// </summary>
public sealed class DamagedSaveTests
{
    static readonly XName nil = XName.Get("nil", "http://www.w3.org/2001/XMLSchema-instance"), type = nil.Namespace + "type";

    static readonly string[] values =
    [
        "", " ", "0", "-1", "7", "999", "9999", "1000000000", "-1000000000", "2147483647", "-2147483648", "1E+38", "NaN", "-INF", "true",
        "None", "NONE", "Human Green", "Heavy Psion", "CHAIR_1", "CHAIR_1 CHAIR_2", "FRONT_TOP", "../..", "{$dmName}{$dmName}", "<b>{0}",
        "0001-01-01T00:00:00+14:00", "9999-12-31T23:59:59", new('x', 5000),
    ];

    [Fact]
    public void No_damage_keeps_a_player_out_of_the_game()
    {
        var count = int.Parse(Environment.GetEnvironmentVariable("DROVENAR_DAMAGED_SAVES") ?? "30");
        var records = SoundRecords();
        var faults = new List<string>();
        for (var seed = 0; seed < count; seed++)
        {
            var chance = new Chance((ulong)seed);
            var (path, sound) = chance.Pick(records);
            var damaged = XElement.Parse(sound);
            var damage = Damage(damaged, chance);
            var disk = new MemoryDisk();
            foreach (var record in records) disk.Write(record.Path, Encoding.UTF8.GetBytes(record.Text));
            disk.Write(path, Encoding.UTF8.GetBytes(damaged.ToString()));
            if (Play(disk, path) is { } fault) faults.Add($"seed {seed}, {path}, {damage}: {fault}");
        }
        Assert.True(faults.Count == 0, $"{faults.Count} of {count}:\n{string.Join('\n', faults.Take(60))}");
    }

    static (string Path, string Text)[] SoundRecords()
    {
        var disk = new MemoryDisk();
        using var game = HeadlessGame.Start(disk: disk);
        LateCampaign.Play(SlotGameData.Slot1);
        return [.. disk.Files("data/Slot1").Select(name => "data/Slot1/" + name).Append("data/GameData.pp")
            .Select(path => (path, StringHelper.Decrypt(Encoding.UTF8.GetString(disk.Read(path)[3..]))))];
    }

    /// <summary>Every kind of element has the same chance, or the long lists would get all the damage.</summary>
    static string Damage(XElement record, Chance chance)
    {
        var kind = chance.Pick([.. record.Descendants().GroupBy(element => $"{element.Parent!.Name}.{element.Name}")]);
        var (target, value) = (chance.Pick([.. kind]), chance.Pick(values));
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

    /// <summary>What went wrong, or null. A name that nobody knows may be logged as an error; an exception may not.</summary>
    static string? Play(MemoryDisk disk, string path)
    {
        var damaged = disk.Read(path);
        using var game = HeadlessGame.Start(disk: disk);
        game.Announce("");
        var menu = MainMenuManager.Instance;
        menu.UI.OpenSlots();
        menu.UI.SelectSlot(SlotGameData.Slot1);
        game.Pass(0.1);
        menu.Play(SlotGameData.Slot1);
        game.Pass(1);
        game.RunUntil(() => GameManager.Instance.ActiveManager is not ITravelManager { IsLoadingModule: true });
        SaveManager.Instance.SaveEverything();

        if (game.World.Errors().FirstOrDefault(error => error.Contains("Exception")) is { } thrown)
            return string.Join(' ', thrown.Split('\n').Take(3));
        if (GameManager.Instance.ActiveManager is null or MainMenuManager && !StoryManager.Instance.HasStoryPlaying) return "nothing runs";
        var told = game.World.LogBuffer.Lines.Any(line => line.Text.StartsWith("Notice: ") && line.Text.Contains("Backup"));
        var kept = disk.Files("data/Backup").Any(name => disk.Read("data/Backup/" + name).SequenceEqual(damaged));
        return told == kept ? null : $"told: {told}, kept: {kept}";
    }
}
