using Engine.Scene;
using Engine.Storage;

namespace Orvane.DevTools.Autoplay;

/// <summary>
/// The game as players get it, only without a window: the same start, a clock turned by hand, and a disk that
/// remembers until the test is over. An error in the log that no test announced is a failure.
/// </summary>
public sealed class HeadlessGame : IDisposable
{
    /// <summary>The name of the data folder on the disk.</summary>
    public const string Folder = "data";

    readonly List<string> announced = [], errors = [];
    readonly IDisk disk;
    Module startModule;

    HeadlessGame(ulong seed, IDisk disk, Module startModule)
    {
        (this.disk, this.startModule) = (disk, startModule);
        World = Boot(seed);
    }

    public World World { get; private set; }

    public IEnumerable<string> UnannouncedErrors => errors.Where(error => !announced.Any(error.Contains));

    public static HeadlessGame Start(ulong seed = 1, IDisk? disk = null, Module startModule = Module.Default) =>
        new(seed, disk ?? new MemoryDisk(), startModule);

    /// <summary>The player closes the game and starts it again.</summary>
    public void Restart(Module? with = null, ulong seed = 2)
    {
        startModule = with ?? startModule;
        World.Quit();
        CheckLog();
        World = Boot(seed);
    }

    /// <summary>Lets game time pass, frame by frame.</summary>
    public void Pass(double seconds) => World.Pass(seconds);

    /// <summary>Waits in game time for something to happen, and tells where the game hangs when it does not.</summary>
    public void RunUntil(Func<bool> condition, double atMost = 60)
    {
        for (var end = World.Clock.Time + atMost; !condition();)
        {
            World.Step(Worlds.Frame);
            if (World.Clock.Time < end) continue;
            var game = GameManager.Instance;
            throw new InvalidOperationException(
                $"Nothing happened for {atMost} s. Open: {game.ActiveManager} and {game.ActiveSubManager}.\n"
                + string.Join('\n', World.LogBuffer.Lines.TakeLast(20).Select(line => line.Text)));
        }
    }

    /// <summary>This error is meant to happen.</summary>
    public void Announce(string error) => announced.Add(error);

    public void Dispose() => CheckLog();

    World Boot(ulong seed)
    {
        var world = new World(seed);
        world.LogBuffer.Written += line =>
        {
            if (line.Level == LogLevel.Error) errors.Add(line.Text);
        };
        world.Provide(new DataFolder(Folder, disk));
        GameScene.Register(world, startModule);
        world.Scenes.Load(GameScene.Name);
        for (var frame = 0; frame < 4; frame++) world.Step(Worlds.Frame);
        return world;
    }

    void CheckLog()
    {
        if (UnannouncedErrors.FirstOrDefault() is { } error) throw new InvalidOperationException("The log has an error: " + error);
    }
}
