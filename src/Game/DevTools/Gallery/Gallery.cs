using Engine.Content;
using Engine.Scene;
using Engine.Ui;
using Orvane.DevTools.Autoplay;
using SkiaSharp;

namespace Orvane.DevTools;

/// <summary>Shows every window and every piece without playing: as pictures for whoever looks them over, or live in the window.</summary>
public static class Gallery
{
    public static IReadOnlyList<Exhibit> Exhibits { get; } = [.. Subtypes.CreateAll<Exhibit>()];

    /// <summary>A new game in which this shot is on a screen that many pixels wide.</summary>
    public static World Open(Shot shot, string language, int width = 1920)
    {
        var world = new World();
        world.Get<Screen>().Resize(width, width * 9 / 16);
        Texts.Language = language;
        shot.Show();
        for (var frame = 0; frame < shot.Seconds * 30; frame++) world.Step(Worlds.Frame);
        return world;
    }

    /// <summary>
    /// Writes a picture of every shot in every language, and for each exhibit a sheet on which all of them can be seen at a glance.
    /// Answers what is wrong with them.
    /// </summary>
    public static List<string> Shoot(string folder, string? only = null)
    {
        var faults = new List<string>();
        foreach (var exhibit in Exhibits.Where(exhibit => only == null || exhibit.Name == only))
        {
            using var sheet = new ContactSheet(TextTables.Languages);
            foreach (var batch in exhibit.Shots.Chunk(Environment.ProcessorCount))        // in batches: a picture takes 8 MB
            {
                foreach (var (shot, takes) in batch.Zip(batch.AsParallel().AsOrdered().Select(shot => Take(folder, exhibit, shot))))
                {
                    faults.AddRange(takes.SelectMany(take => take.Faults));
                    sheet.Add(shot.Name, [.. takes.Select(take => take.Picture)]);
                    foreach (var take in takes) take.Picture.Dispose();
                }
            }
            using var whole = sheet.Draw();
            Screenshot.Save(whole, Path.Combine(folder, $"{exhibit.Name}.png"));
        }
        return faults;
    }

    /// <summary>What a player would call broken, and whatever the log complained about on the way.</summary>
    public static IEnumerable<string> Check(World world) =>
        LayoutCheck.Run(world).Concat(world.LogBuffer.Lines.Where(line => line.Level != LogLevel.Info).Select(line => line.Text));

    /// <summary>Writes the picture of one shot in every language.</summary>
    static (SKImage Picture, string[] Faults)[] Take(string folder, Exhibit exhibit, Shot shot) =>
    [
        .. TextTables.Languages.Select(language =>
        {
            var world = Open(shot, language);
            var name = $"{exhibit.Name} {shot.Name}";
            var picture = Screenshot.Take(world);
            Screenshot.Save(picture, Path.Combine(folder, language, name + ".png"));
            return (picture, Check(world).Select(fault => $"{name} {language}: {fault}").ToArray());
        }),
    ];
}
