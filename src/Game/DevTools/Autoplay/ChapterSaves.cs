using Engine.Storage;

namespace Orvane.DevTools.Autoplay;

/// <summary>Data folders from which any chapter can be played at once; DROVENAR_DATA points the game at one of them.</summary>
public static class ChapterSaves
{
    static readonly string[] folders = ["", "/" + SlotGameData.Slot1];

    /// <summary>Plays a campaign, and writes a folder for each chapter as it was just before. "END" is the finished game.</summary>
    public static void Write(string target)
    {
        var (memory, habits) = (new MemoryDisk(), new Habits(1) { SideMissions = SideMissions.TwoAnEpisode, ClassMissions = true });
        var adventurer = new Adventurer(HeadlessGame.Start(habits.Seed, memory), habits);
        var (before, written) = (Snapshot(memory), new HashSet<string>());
        adventurer.Begin();
        adventurer.PlayUntil(() =>
        {
            if (adventurer.Chronicle.Stories is [.., var story] && Chronicle.IsChapter(story) && written.Add(story)) Copy(before, story);
            before = Snapshot(memory);
            return Adventurer.SeesCredits;
        });

        adventurer.QuitAndContinue();
        adventurer.Agenda.Wanted = [ComposerRules.Hunt];
        adventurer.PlayUntil(() => MissionManager.Instance.SideMission != null && Adventurer.IsAtHub);
        Copy(Snapshot(memory), "END");

        void Copy(NewFile[] files, string name)
        {
            var disk = new Disk();
            foreach (var file in files) disk.Write($"{target}/{name}{file.Path}", file.Content);
        }
    }

    /// <summary>Copies the settings and the first slot of a written data folder into another.</summary>
    public static void Restore(string source, DataFolder target)
    {
        var disk = new Disk();
        foreach (var folder in folders)
            foreach (var name in disk.Files(source + folder))
                target.Disk.Write($"{target.Root}{folder}/{name}", disk.Read($"{source}{folder}/{name}"));
    }

    /// <summary>The settings and the first slot of a headless game, by their paths in the data folder.</summary>
    public static NewFile[] Snapshot(MemoryDisk disk) =>
    [
        .. from folder in folders
           from name in disk.Files(HeadlessGame.Folder + folder)
           select new NewFile($"{folder}/{name}", disk.Read($"{HeadlessGame.Folder}{folder}/{name}")),
    ];
}
