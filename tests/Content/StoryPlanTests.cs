using Engine.Content;

namespace Tests;

/// <summary>
/// Plays the plans that lie beside the stories. A plan is a text of steps, an empty line begins the next one:
/// "have" and "own" set flags and fill the bag,
/// "line" reads on until somebody says exactly that, "choice" until that is asked; "choose", "type", "make game master",
/// "sit down" and "win the fight" do something; "ends", "opens", "story" and "flag" tell what must come of it.
/// </summary>
[Trait("Speed", "slow")]
public sealed class StoryPlanTests
{
    public static TheoryData<string> Stories => [.. ContentFolder.Shipped.All("Story", ".plan").Select(plan => plan.Path)];

    [Theory]
    [MemberData(nameof(Stories))]
    public void A_story_goes_as_planned(string path)
    {
        foreach (var plan in ContentFolder.Shipped.Find(path, ".plan")!.ReadText().Split("\n\n"))
        {
            var steps = plan.Split('\n').Where(step => step != "" && step[0] != '#').ToArray();
            var table = new StoryTable();
            if (steps.Any(step => step.StartsWith("sit down"))) StoryPreview.ClearTable();
            else StoryPreview.SetTable();
            SampleMissions.PrepareFor(Path.GetFileName(path));
            foreach (var step in steps) Do(table, path[(path.LastIndexOf('/') + 1)..], step);
            Assert.Empty(table.Errors);
        }
    }

    static void Do(StoryTable table, string story, string step)
    {
        switch (step.Split(' '))
        {
            case ["start", .. var block]: StoryManager.Instance.StartScriptSkein(story, string.Join(' ', block)); break;
            case ["have", var key, var value]: StoryPreview.SetFlag(key, value); break;
            case ["own", var item, var count]: InventoryManager.Instance.AddItemToInventory(item, int.Parse(count)); break;
            case ["flag", var key, .. var value]: Assert.Equal(string.Join(' ', value), Flag(key)); break;

            case ["line", ..]: table.ReadUntil(() => table.Line == step["line ".Length..], step); break;
            case ["choice", ..]:
                table.ReadUntil(() => table.Answers.Length > 0, step);
                Assert.Equal(step["choice ".Length..], string.Join(" | ", table.Answers));
                break;
            case ["choose", ..]:
                table.ReadUntil(() => table.Answers.Length > 0, step);
                table.Choose(step["choose ".Length..]);
                break;
            case ["type", ..]:
                table.ReadUntil(() => table.WantsName, step);
                table.Type(step["type ".Length..]);
                break;
            case ["make", "game", "master", var name]:
                table.ReadUntil(() => table.WantsMaster, step);
                table.MakeMaster(name);
                break;
            case ["sit", "down", ..]:
                table.ReadUntil(() => table.WantsPlayers, step);
                table.SitDown(step["sit down ".Length..].Split(" | "));
                break;

            case ["win", "the", "fight"]: table.WinFight(); break;

            case ["ends"]: table.ReadUntil(() => table.IsOver, step); break;
            case ["story", var next]: table.ReadUntil(() => table.Story == next, step); break;
            case ["opens", var screen]: table.ReadUntil(() => GameManager.Instance.ActiveManager?.GetType().Name == screen, step); break;
            default: throw new FormatException($"{story}.plan: there is no step \"{step}\"");
        }
    }

    static string Flag(string key) =>
        StoryPrefs.GetString(key)
            ?? (StoryPrefs.HasInt(key) ? StoryPrefs.GetInt(key).ToString() : StoryPrefs.GetBool(key) ? "true" : "false");
}
