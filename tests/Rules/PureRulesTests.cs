using System.Text.RegularExpressions;

namespace Tests;

public class PureRulesTests
{
    /// <summary>Rules can be counted through on paper: they know no scene, no window, no sound and no clock.</summary>
    [Fact]
    public void Rules_need_nothing_but_their_arguments()
    {
        var guilty =
            from file in Directory.EnumerateFiles(Path.Combine(Sources(), "src"), "*.cs", SearchOption.AllDirectories)
            let name = Path.GetFileName(file)
            where name.EndsWith("Rules.cs") || name is "GameFormulas.cs"
            where Regex.IsMatch(File.ReadAllText(file), @"\bEngine\.(Scene|Ui|Drawing|Audio|Time|Flow)\b|\bWorld\.")
            select name;

        Assert.Empty(guilty);
    }

    static string Sources()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Drovenar.slnx"))) folder = Path.GetDirectoryName(folder)!;
        return folder;
    }
}
