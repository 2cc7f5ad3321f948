namespace Tests;

/// <summary>The game's own code, for tests that read it as text.</summary>
static class GameSources
{
    /// <summary>Every file, with its path below src/Game.</summary>
    public static IEnumerable<(string Path, string Text)> Read()
    {
        var root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(root, "Drovenar.slnx"))) root = Path.GetDirectoryName(root)!;
        root = Path.Combine(root, "src", "Game");
        return
            from file in Directory.EnumerateFiles(root, "*.cs", SearchOption.AllDirectories)
            let path = Path.GetRelativePath(root, file).Replace('\\', '/')
            where !path.StartsWith("obj/") && !path.StartsWith("bin/")
            select (path, File.ReadAllText(file));
    }
}
