using Engine.Storage;

namespace Desktop;

/// <summary>Keeps a second copy of the game out of a data folder, where each would write over the other's progress.</summary>
static class DataFolderLock
{
    /// <summary>"Somebody else holds this file", on Linux, macOS and Windows.</summary>
    static readonly int[] heldErrors = [11, 35, unchecked((int)0x80070020)];

    /// <summary>Scanners and backups hold the file, too, but only for a moment. This makes half a second.</summary>
    const int Tries = 26, MillisecondsBetween = 20;

    /// <summary>
    /// The system releases the lock however the process ends. A folder that can't be written to gives none: nothing can be
    /// overwritten there, and the first save tells the player.
    /// </summary>
    public static IDisposable? Acquire(string folder)
    {
        for (var tries = Tries; tries > 0; tries--)
        {
            try
            {
                Directory.CreateDirectory(folder);
                return File.Open(Path.Combine(folder, "lock"), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            }
            catch (IOException error) when (heldErrors.Contains(error.HResult))
            {
                Thread.Sleep(MillisecondsBetween);
            }
            catch (Exception error) when (DataFolder.IsDiskTrouble(error))
            {
                return null;
            }
        }
        throw new AlreadyRunningException(folder);
    }
}

sealed class AlreadyRunningException(string folder) : Exception($"Drovenar is already running with the saves in {folder}.");
