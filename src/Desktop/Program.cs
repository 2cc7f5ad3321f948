/*
 * Picks what to run from the command line and turns the outcome into an exit code. Some arms open
 * a window through Launcher.Play, others do their work and report by way of Do or Tell. Names and
 * numbers pass through Exhibit, Story and Number, which throw BadSettingException for a bad value;
 * the catch below prints its message and answers 1. A command that fits no arm ends in Explain,
 * with 2.
 */
using Desktop;
using Engine.Content;
using Orvane.Bootstrap;
using Orvane.Core;
using Orvane.DevTools;
using Orvane.DevTools.Autoplay;
using Orvane.Mission;

try
{
    // The first arm that fits wins, so fixed words stand before the arms that take any word.
    // "bench battles" counts battles, while "bench" with a word not listed looks for an exhibit of
    // that name. Likewise "--read" must be tried before the arm that takes the rest of the line as
    // a story's block.
    return args switch
    {
        [] => Launcher.Play(world => GameStart.Begin(world)),
        ["--at", ("menu" or "bridge" or "table") and var place] => Launcher.Play(world => GameStart.Begin(world, place)),
        ["gallery"] => Launcher.Play(world => GalleryTour.Start(world)),
        ["gallery", var exhibit] => Launcher.Play(world => GalleryTour.Start(world, Exhibit(exhibit))),
        ["gallery", "--shoot", var folder] => Tell(Gallery.Shoot(folder)),
        ["gallery", "--shoot", var folder, var exhibit] => Tell(Gallery.Shoot(folder, Exhibit(exhibit))),
        ["story", var id, "--read"] => Do(() => Console.WriteLine(StoryPreview.Read(Story(id)))),
        ["story", var id, "--shoot", var folder] => Tell(Storyboard.Shoot(Story(id), folder)),
        ["story", var id, "--shoot", var folder, var heroes, var answer] =>
            Tell(Storyboard.Shoot(Story(id), folder, Number(heroes), Number(answer))),
        ["story", var id, "--shoot", var folder, var heroes, var answer, var language, .. var flags] =>
            Tell(Storyboard.Shoot(Story(id), folder, Number(heroes), Number(answer), language, flags)),
        ["story", var id, .. var block] => Launcher.Play(world => StoryPreview.Open(world, Story(id), string.Join(' ', block))),
        ["lint"] => Tell(ContentLint.Run(ContentFolder.Shipped)),
        ["soak", var battles] => Tell(BattleSoak.Run(Number(battles))),
        ["balance", .. var options] => Balance(options),
        ["campaign", "--saves", var folder] => Do(() => ChapterSaves.Write(folder)),
        ["campaign", "--shoot", var folder, .. var options] =>
            Do(() => CampaignStoryboard.Shoot(folder, options.ElementAtOrDefault(0) ?? "", options.ElementAtOrDefault(1) ?? "EN")),
        ["campaign", .. var options] => Campaign(options),
        ["listen", var path, var seconds, .. var chapter] =>
            Do(() => Recording.Make(path, Number(seconds), chapter.FirstOrDefault(), Console.Out)),
        ["bench"] => Bench.Run(),
        ["bench", "start"] => Launcher.Play(Bench.MeasureStart),
        ["bench", "battles"] => Do(() => Console.WriteLine(Bench.BattlesPerMinute() + " battles a minute")),
        ["bench", "campaign"] => Bench.Campaign(1920),
        ["bench", "campaign", var width] => Bench.Campaign(Number(width)),
        ["bench", "campaign", var width, var campaigns] => Bench.Campaign(Number(width), Number(campaigns)),
        ["bench", "screens", var width] => Bench.Screens(null, [Number(width)]),
        ["bench", var exhibit] => Bench.Screens(Exhibit(exhibit), [1280, 1920]),
        ["bench", var exhibit, var width] => Bench.Screens(Exhibit(exhibit), [Number(width)]),
        _ => Explain(),
    };
}
catch (Exception trouble) when (trouble is NoDisplayException or AlreadyRunningException or BadSettingException)
{
    // Some arguments are checked only when the window is already open. Launcher lets
    // BadSettingException pass its own catch, so those too end here with a plain message.
    Console.Error.WriteLine(trouble.Message);
    return 1;
}

// Answers 0 whenever the work returns; a failure leaves as an exception.
static int Do(Action work)
{
    work();
    return 0;
}

// Prints one fault a line, and answers 0 only if there were none, so that a script can tell.
static int Tell(IReadOnlyCollection<string> faults)
{
    foreach (var fault in faults) Console.WriteLine(fault);
    return faults.Count == 0 ? 0 : 1;
}

static int Balance(string[] options)
{
    // The number of runs is passed on only if it was given, and only then can a row follow. With
    // one word or none, the shorter call is made, with "" for a missing table.
    var known = options is [var table, var runs, ..]
        ? BalanceTable.Print(Console.Out, table, Number(runs), options.ElementAtOrDefault(2) ?? "")
        : BalanceTable.Print(Console.Out, options.FirstOrDefault() ?? "");
    return known ? 0 : Explain();
}

static int Campaign(string[] options)
{
    var way = options.ElementAtOrDefault(0) ?? "usual";
    // Checked before the numbers: an unknown way shows the usage and gives 2, a known way with a
    // bad number gives that number's message and 1.
    if (!CampaignRun.Knows(way)) return Explain();
    var (runs, firstSeed) = (Number(options.ElementAtOrDefault(1) ?? "1"), Number(options.ElementAtOrDefault(2) ?? "1"));
    return CampaignRun.Print(Console.Out, way, runs, firstSeed) ? 0 : 1;
}

// Refuses "0", "-3" and "abc", and also "3000000000", which is too large for an int.
static int Number(string text) =>
    int.TryParse(text, out var number) && number > 0 ? number : throw new BadSettingException($"\"{text}\" is no number above 0.");

static string Exhibit(string name)
{
    // A query, not a list: it runs once for the check and again for the message. Names must match
    // exactly, capitals included.
    var known = Gallery.Exhibits.Select(exhibit => exhibit.Name);
    return known.Contains(name) ? name : throw new BadSettingException($"There is no exhibit \"{name}\", only {string.Join(", ", known)}.");
}

static string Story(string id) =>
    StoryManager.Exists(id) ? id : throw new BadSettingException($"There is no story \"{id}\" in content/{StoryManager.StoryPath}.");

static int Explain()
{
    Console.Error.WriteLine("""
        Drovenar [--at menu | bridge | table]
        Drovenar gallery [EXHIBIT | --shoot DIR [EXHIBIT]]
        Drovenar story ID [BLOCK | --read | --shoot DIR [HEROES ANSWER [LANGUAGE [FLAG=VALUE ...]]]]
        Drovenar lint
        Drovenar balance [TABLE [RUNS [ROW]]]
        Drovenar campaign [WAY [RUNS [SEED]] | --saves DIR | --shoot DIR [PREFIX [LANGUAGE]]]
        Drovenar listen FILE.wav SECONDS [CHAPTER]
        Drovenar soak BATTLES
        Drovenar bench [EXHIBIT [WIDTH] | screens WIDTH | campaign [WIDTH [CAMPAIGNS]] | battles]
        """);
    // Differs from 1, so that a caller can tell a misspelt command from a run that failed.
    return 2;
}
