namespace Tests;

/// <summary>The C# files, for tests that read them as text.</summary>
static class GameSources
{
    /// <summary>The game's own code, with each file's path below src/Game.</summary>
    public static IEnumerable<(string Path, string Text)> Read() => Below("src/Game");

    /// <param name="folder">From the root of the repository; the paths begin below it.</param>
    public static IEnumerable<(string Path, string Text)> Below(string folder)
    {
        var root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "Drovenar.slnx"))) root = Path.GetDirectoryName(root)!;
        root = Path.Combine(root, folder);
        return
            from file in Directory.EnumerateFiles(root, "*.cs", SearchOption.AllDirectories)
            let path = Path.GetRelativePath(root, file).Replace('\\', '/')
            where !path.Split('/').Any(part => part is "obj" or "bin")
            select (path, File.ReadAllText(file));
    }
}
