/*
 * Plays episode one when Save is first called, keeps a snapshot of the files, and writes them to a
 * new MemoryDisk for each caller, so that tests do not share a disk.
 */
using Engine.Storage;

namespace Tests;

/// <summary>The first episode is played once, for all the tests that begin after it.</summary>
static class FirstEpisode
{
    /// <summary>
    /// Lazy also keeps an exception: if this play fails, each later Save throws the same one
    /// without playing again.
    /// </summary>
    static readonly Lazy<NewFile[]> saved = new(() =>
    {
        var disk = new MemoryDisk();
        using var game = HeadlessGame.Start(disk: disk);
        var adventurer = new Adventurer(game, new(Seed: 1));
        adventurer.Begin();
        adventurer.PlayUntil(() => IsOver);
        return ChapterSaves.Snapshot(disk);
    });

    public static bool IsOver => Adventurer.IsAtHub && StoryPrefs.GetInt(StoryFlags.CurrentEpisode) == 2;

    public static MemoryDisk Save()
    {
        var disk = new MemoryDisk();
        foreach (var file in saved.Value) disk.Write(HeadlessGame.Folder + file.Path, file.Content);
        return disk;
    }
}
