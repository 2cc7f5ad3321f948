using Engine.Scene;
using Engine.Storage;
using Engine.Time;

namespace Orvane.Core;

/// <summary>
/// Where the records lie: the player's own at the top, those of each campaign in a folder, and below "Backup" whatever
/// was deleted or could not be read. The player hears of every trouble through <paramref name="tell"/>, as a text key.
/// </summary>
sealed class SaveFolder(DataFolder folder, Clock clock, Action<string> tell)
{
    const string Extension = ".pp";

    /// <summary>While nothing can be saved, the player hears of it again after so many seconds: once is soon forgotten.</summary>
    const double Reminder = 300;

    /// <summary>Seconds until files that could not be saved are tried again: another program may have held them.</summary>
    const double NextTry = 5;

    /// <summary>Files that could not be read in full, and whether each has its copy. None is written over without one.</summary>
    readonly Dictionary<string, bool> damaged = [];

    /// <summary>
    /// What the last save should have put there. Its files only make sense together, so each is tried again as it was meant
    /// then, even if a story has gone on since.
    /// </summary>
    NewFile[] overdue = [];
    double tryAgainAt, silentUntil;

    public string Root => folder.Root;

    string Backup => Root + "/Backup";

    IDisk Disk => folder.Disk;

    /// <summary>A record on its way to its file.</summary>
    public sealed record Entry(object Record, SlotGameData Slot, string Name, Action? OnSaveComplete = null, bool Encrypt = true);

    public bool Has(SlotGameData slot, string name) => Overdue(Place(slot, name)) != null || Disk.Exists(Place(slot, name));

    /// <summary>The record, encrypted or plain, or none when there is no file or it cannot be read.</summary>
    /// <param name="isUsable">A record that fails this counts as damaged, too.</param>
    public object? Read(SlotGameData slot, string name, Type type, Func<object, bool>? isUsable = null)
    {
        var place = Place(slot, name);
        if (!Has(slot, name)) return null;
        var record = SerializationData.LoadXML(place, type, p_encrypt: true, Overdue(place))
            ?? SerializationData.LoadXML(place, type, p_encrypt: false, Overdue(place));
        if (record != null && isUsable?.Invoke(record) == false) record = null;
        if (record is null or IPartlyReadable { HasLosses: true } && !damaged.ContainsKey(place))
        {
            var copied = damaged[place] = KeepCopy(place);
            tell(!copied ? "SAVE-DAMAGED-NO_COPY" : record == null ? "SAVE-DAMAGED" : "SAVE-INCOMPLETE");
        }
        if (record is IPartlyReadable { HasLosses: true } partial) partial.DropRemains();
        return record;
    }

    /// <summary>There is a file, but another program holds it, or its rights forbid to read it. That is no damage.</summary>
    public bool IsLocked(SlotGameData slot, string name)
    {
        var place = Place(slot, name);
        return Overdue(place) == null && Disk.Exists(place) && !Disk.IsFolder(place) && folder.TryRead(place) == null;
    }

    /// <summary>Answers whether these records of a slot can be opened, and tells if it holds some of them but not all.</summary>
    public bool Inspect(SlotGameData slot, params string[] names)
    {
        try
        {
            if (Disk.Files(Place(slot)).Count == 0) return true;
            if (Array.Find(names, name => IsLocked(slot, name)) is { } locked) throw new IOException($"{locked} is locked");
        }
        catch (Exception reason) when (DataFolder.IsDiskTrouble(reason))
        {
            Log.Warn($"{slot} could not be opened: {reason.Message}");
            tell("SAVE-LOCKED");
            return false;
        }
        var present = names.Count(name => Has(slot, name));
        if (present > 0 && present < names.Length) tell("SAVE-MISSING");
        return true;
    }

    public void Write(IEnumerable<Entry> entries)
    {
        var trouble = false;
        var due = new List<(NewFile File, Action? OnSaved)>();
        foreach (var entry in entries)
        {
            try
            {
                due.Add((Prepare(entry), entry.OnSaveComplete));
            }
            catch (Exception reason)        // one record that cannot be written must not keep the others back
            {
                Log.Error($"{entry.Name} could not be prepared", reason);
                trouble = true;
            }
        }
        var unsaved = Replace([.. due.Select(entry => entry.File)], trouble);
        foreach (var file in unsaved) Log.Error($"{file.Path} could not be saved: {file.Reason.Message}");
        foreach (var (file, onSaved) in due)
            if (!unsaved.Any(failed => failed.Path == file.Path)) onSaved?.Invoke();
    }

    /// <summary>Tries what could not be saved again: after some seconds, or at once.</summary>
    public void TryAgain(bool atOnce = false)
    {
        if (overdue.Length > 0 && (atOnce || clock.Steady >= tryAgainAt)) Replace([], trouble: false);
    }

    Unsaved[] Replace(NewFile[] files, bool trouble)
    {
        NewFile[] late = [.. overdue.ExceptBy(files.Select(file => file.Path), old => old.Path)];
        Unsaved[] unsaved = [.. folder.Save(files), .. folder.Save(late)];      // apart: another campaign's folder may refuse for good
        overdue = [.. files.Concat(late).IntersectBy(unsaved.Select(file => file.Path), file => file.Path)];
        tryAgainAt = clock.Steady + NextTry;
        if (!trouble && unsaved.Length == 0) silentUntil = 0;
        else if (clock.Steady >= silentUntil)
        {
            silentUntil = clock.Steady + Reminder;
            tell("SAVE-FAILED");
        }
        return unsaved;
    }

    /// <summary>Answers false when the folder had to stay where it is. An empty one is no trouble.</summary>
    public bool MoveToBackup(SlotGameData slot)
    {
        if (!BackUp(slot, folder.MoveFolder)) return false;
        overdue = [.. overdue.Where(file => !IsIn(slot, file.Path))];       // or half of the old campaign would come back
        return true;
    }

    public bool CopyToBackup(SlotGameData slot) => BackUp(slot, folder.CopyFolder);

    bool BackUp(SlotGameData slot, Action<string, string> way)
    {
        if (slot == SlotGameData.None) throw new ArgumentException("The whole save folder is no slot.");
        try
        {
            if (Disk.Files(Place(slot)).Count == 0) return true;
            way(Place(slot), FreeBackup(slot.ToString()));
            foreach (var place in damaged.Keys.Where(place => IsIn(slot, place)).ToArray()) damaged.Remove(place);
            return true;
        }
        catch (Exception reason) when (DataFolder.IsDiskTrouble(reason))
        {
            Log.Error($"{slot} could not go to the backup folder: {reason.Message}");
            tell("SAVE-KEPT");
            return false;
        }
    }

    NewFile Prepare(Entry entry)
    {
        var place = Place(entry.Slot, entry.Name);
        var content = SerializationData.ToFile(entry.Record, entry.Encrypt);
        if (Disk.IsFolder(place)) Disk.MoveFolder(place, FreeBackup(BackupName(place), Extension));
        else if (!damaged.GetValueOrDefault(place, true) && Disk.Exists(place))
        {
            if (folder.TryRead(place) == null) Disk.Move(place, FreeBackup(BackupName(place), Extension));
            else if (!KeepCopy(place)) throw new IOException($"{place} is damaged and has no copy yet.");
        }
        damaged.Remove(place);
        return new(place, content);
    }

    /// <summary>Answers whether the backup folder now has the file. One that is found damaged at every start is copied once.</summary>
    bool KeepCopy(string place)
    {
        if (folder.TryRead(place) is not { } content) return false;
        var name = BackupName(place);
        return folder.HasCopy(Backup, name + "_", content) || folder.Save(new NewFile(FreeBackup(name, Extension), content)).Count == 0;
    }

    /// <summary>Such as "Slot1-PlayerData".</summary>
    string BackupName(string place) => place[(Root.Length + 1)..^Extension.Length].Replace('/', '-');

    byte[]? Overdue(string place) => Array.Find(overdue, file => file.Path == place)?.Content;

    bool IsIn(SlotGameData slot, string place) => place.StartsWith(Place(slot) + "/", StringComparison.Ordinal);

    string Place(SlotGameData slot) => slot == SlotGameData.None ? Root : $"{Root}/{slot}";

    string Place(SlotGameData slot, string name) => $"{Place(slot)}/{name}{Extension}";

    string FreeBackup(string name, string extension = "")
    {
        var now = clock.Now;
        var place = $"{Backup}/{name}_{now.Year}-{now.Month}-{now.Day}-{now.Hour}-{now.Minute}-{now.Second}";
        var free = place + extension;
        for (var another = 2; Disk.Exists(free); another++) free = $"{place}-{another}{extension}";
        return free;
    }
}
