using System.Text;
using Engine.Storage;
using Engine.Ui;

namespace Tests;

/// <summary>A game at its title, whose services all point at a server on this machine.</summary>
sealed class OnlineGame : IDisposable
{
    readonly MemoryDisk disk = new();

    public OnlineGame()
    {
        Game = HeadlessGame.Start(disk: disk);
        Game.Announce("MIVO > ");
        Game.World.Get<Screen>().Resize(240, 135);
        var address = Server.Address;
        Game.World.Get<Services>().Settings = Settings =
            new() { bugReport = address, account = address, telemetry = address, gameName = "drov", salt = "c" };
    }

    public LoopbackServer Server { get; } = new();
    public HeadlessGame Game { get; }
    public ServiceSettings Settings { get; }
    public Player Player => new(Game.World);

    /// <summary>The log, and every file in the data folder.</summary>
    public string EverythingWritten => string.Join('\n', Game.World.LogBuffer.Lines.Select(line => line.Text)
        .Concat(disk.Files("data").Select(file => Encoding.UTF8.GetString(disk.Read("data/" + file)))));

    /// <summary>The network takes real time; the game goes on with very short frames meanwhile.</summary>
    public void Await(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(() =>
    {
        Game.World.Step(1e-5);
        return condition();
    }, TimeSpan.FromSeconds(60)));

    public void Write(string field, string text)
    {
        Player.Click(field);
        Player.Type(text);
    }

    public string TextOf(string field) => ((InputField)Player.Find(field)!).Text;

    public bool Shows(string key) => Game.World.FindAll<Label>().Any(label => label.ActiveInTree && label.Text == key);

    public void Dispose()
    {
        Server.Dispose();
        Game.Dispose();
    }
}
