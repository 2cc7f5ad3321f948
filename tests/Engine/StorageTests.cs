/*
 * Tests DataFolder, and the Preferences kept in it, mostly in a temporary folder on the real disk.
 * The tests put real obstacles in the way, such as a directory where a file should go, a handle
 * that shares nothing, or a symbolic link, and then compare the outcome with what lies on disk.
 * Save returns the files it could not write, so an empty result means that all went well, while
 * TryRead answers null for what it cannot read. xUnit makes a new instance for each test, so no
 * test sees the folder of another.
 */
using System.Diagnostics;
using Engine.Scene;
using Engine.Storage;

namespace Tests;

public sealed class StorageTests : IDisposable
{
    readonly TemporaryFolder temporary = new();

    string Root => temporary.Root;

    public void Dispose() => temporary.Dispose();

    [Fact]
    public void Files_are_replaced_together_or_stay_as_they_were()
    {
        var folder = new DataFolder(Root);
        Assert.Empty(folder.Save(new NewFile($"{Root}/Slot1/A", [1]), new NewFile($"{Root}/Slot1/B", [1])));
        // Only B is obstructed, yet both files of Slot1 must come back as unsaved and A must keep
        // its old byte.
        Directory.CreateDirectory($"{Root}/Slot1/B-save");      // in the way of the new file

        var unsaved = folder.Save(new NewFile($"{Root}/Slot1/A", [2]), new NewFile($"{Root}/Slot1/B", [2]));

        Assert.Equal([$"{Root}/Slot1/A", $"{Root}/Slot1/B"], unsaved.Select(file => file.Path));
        Assert.Equal([1], File.ReadAllBytes($"{Root}/Slot1/A"));
        // No A-save may be left beside the two files. The directory B-save does not count, as the
        // list holds files only.
        Assert.Equal(["A", "B"], folder.Disk.Files($"{Root}/Slot1"));
    }

    [Fact]
    public void A_file_that_refuses_keeps_nobody_else_back()
    {
        var folder = new DataFolder(Root);
        // Unlike the pair in Slot1 above, these two lie directly in the root, and there B is
        // written although A fails.
        Directory.CreateDirectory($"{Root}/A/something");       // no file can take this name

        var unsaved = folder.Save(new NewFile($"{Root}/A", [2]), new NewFile($"{Root}/B", [2]));

        Assert.Equal($"{Root}/A", Assert.Single(unsaved).Path);
        Assert.Equal([2], File.ReadAllBytes($"{Root}/B"));
    }

    [Fact]
    public void A_file_that_is_held_for_a_moment_is_waited_for()
    {
        Directory.CreateDirectory($"{Root}/A/something");
        var scanner = new Thread(() =>      // one of its own: the shared ones may be busy with other tests
        {
            Thread.Sleep(50);
            Directory.Delete($"{Root}/A", recursive: true);
        });
        scanner.Start();

        // The directory vanishes after about 50 ms, so the result is empty only if Save is still
        // trying by then.
        Assert.Empty(new DataFolder(Root).Save(new NewFile($"{Root}/A", [1])));
        // Waits for the thread to end, so that it does not work in the folder while Dispose runs.
        scanner.Join();
    }

    [Fact]
    public void A_file_that_cannot_be_opened_for_a_moment_is_waited_for()
    {
        temporary.Write("A", "mine");
        // FileShare.None makes any other attempt to open the file fail until the handle is
        // disposed.
        var held = File.Open($"{Root}/A", FileMode.Open, FileAccess.Read, FileShare.None);
        var scanner = new Thread(() =>
        {
            Thread.Sleep(50);
            held.Dispose();
        });
        scanner.Start();

        Assert.NotNull(new DataFolder(Root).TryRead($"{Root}/A"));
        scanner.Join();
    }

    [Fact]
    public void A_file_that_is_held_for_good_stops_the_game_only_once()
    {
        Directory.CreateDirectory($"{Root}/A/something");
        var folder = new DataFolder(Root);
        var watch = Stopwatch.StartNew();
        // A stays blocked through all ten saves. The lower bound proves that the folder did wait
        // for it; the upper one that it did not wait anew each time, since ten waits of half a
        // second would make five seconds.
        for (byte save = 0; save < 10; save++) folder.Save(new NewFile($"{Root}/A", [save]), new NewFile($"{Root}/B", [save]));
        Assert.InRange(watch.Elapsed.TotalSeconds, .4, 4);        // and not five
    }

    [Fact]
    public void Links_that_came_with_a_save_lead_to_no_other_file()
    {
        temporary.Write("letter", "Dear Mum");
        File.CreateSymbolicLink($"{Root}/A", $"{Root}/letter");
        // Both the final name and the working name lead to the letter. Writing through either link
        // would overwrite it, so the links themselves have to give way to a plain file.
        File.CreateSymbolicLink($"{Root}/A-save", $"{Root}/letter");

        Assert.Empty(new DataFolder(Root).Save(new NewFile($"{Root}/A", [1])));

        Assert.Equal("Dear Mum", File.ReadAllText($"{Root}/letter"));
        Assert.Equal([1], File.ReadAllBytes($"{Root}/A"));
    }

    [Fact]
    public void A_file_that_would_fill_the_memory_counts_as_unreadable()
    {
        // SetLength gives the file a length of 1 GiB without writing any content. It is reached
        // through a link, so the size that matters is that of the target.
        using (var endless = File.Create($"{Root}/endless")) endless.SetLength(1L << 30);
        File.CreateSymbolicLink($"{Root}/A", $"{Root}/endless");

        Assert.Null(new DataFolder(Root).TryRead($"{Root}/A"));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_folder_moves_whole_on_either_disk(bool real)
    {
        var folder = real ? new DataFolder(Root) : new DataFolder();
        folder.Save(new NewFile($"{folder.Root}/Slot1/A", [1]), new NewFile($"{folder.Root}/Slot1/B", [2]));

        // Backup does not exist yet, so the move has to create the parent folder as well.
        folder.MoveFolder($"{folder.Root}/Slot1", $"{folder.Root}/Backup/Slot1_1");

        Assert.False(folder.Disk.Exists($"{folder.Root}/Slot1"));
        Assert.Equal(["A", "B"], folder.Disk.Files($"{folder.Root}/Backup/Slot1_1"));
        Assert.Equal([2], folder.Disk.Read($"{folder.Root}/Backup/Slot1_1/B"));
    }

    [Fact]
    public void Preferences_last_and_damaged_ones_go_to_the_backup_folder()
    {
        new World().Provide(new DataFolder(Root));
        var preferences = World.Current.Get<Preferences>();
        preferences["Language"] = "PL";
        // XML 1.0 does not allow the character U+0001, and a parser turns a plain \r\n into \n, so
        // this value survives only if it is written in an escaped form.
        preferences["odd"] = " <\u0001>\r\n";
        preferences["gone"] = "x";
        preferences["gone"] = null;

        // Nothing is saved explicitly before this, so setting a value must be enough for the next
        // world to find it.
        Assert.Equal(("PL", " <\u0001>\r\n", null), Reread());

        // The element is never closed, so the file cannot be parsed. All values then read as null,
        // and the text is kept unchanged under Backup.
        temporary.Write("Preferences.xml", "<PreferenceFile>");
        Assert.Equal((null, null, null), Reread());
        Assert.Equal("<PreferenceFile>", File.ReadAllText($"{Root}/Backup/Preferences.xml"));

        (string?, string?, string?) Reread()
        {
            // A new world and a new folder make sure that the values come from disk and not from
            // the memory of the first Preferences.
            new World().Provide(new DataFolder(Root));
            var again = World.Current.Get<Preferences>();
            return (again["Language"], again["odd"], again["gone"]);
        }
    }
}
