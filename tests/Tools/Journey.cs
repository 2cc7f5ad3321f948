using Engine.Scene;
using Engine.Storage;

namespace Tests;

/// <summary>A headless game in which four heroes are seated, and nothing has been started yet.</summary>
sealed class Journey : IDisposable
{
    public Journey(ulong seed = 1, int level = 5, IDisk? disk = null)
    {
        Game = HeadlessGame.Start(seed, disk, Module.Story);
        SaveManager.Instance.Play(SlotGameData.Slot1, null);
        GameManager.Instance.CalculateGlobalPlayerStats(newGame: true);
        CharacterManager.Instance.LoadCharacters();     // or the heroes would not be saved
        foreach (var hero in SampleHeroes.Regulars(level)) CharacterManager.Instance.NewCharacter(hero);
    }

    /// <summary>One that was begun on an earlier campaign.</summary>
    public Journey(IDisk saved) => Game = HeadlessGame.Start(disk: saved);

    public HeadlessGame Game { get; }
    public Player Player => new(World);
    public World World => Game.World;

    public static CampaignData Campaign => GameManager.Instance.SlotData.CampaignData;

    public static Achievement Achievement(string id) => GameManager.Instance.GameData.Achievements!.Single(one => one.Id == id);
    public static List<Character> Heroes => CharacterManager.Instance.MainCharacters;

    /// <summary>Waits until it can be clicked, and clicks it.</summary>
    public void ClickWhenReady(string what)
    {
        Game.RunUntil(() => Player.CanClick(what), atMost: 10);
        Player.Click(what);
    }

    public void CloseLoot()
    {
        Game.RunUntil(() => LootManager.Instance.UI.IsOpen, atMost: 10);
        Player.Wait(1.2);
        Player.ClickBeside();
    }

    public void Dispose() => Game.Dispose();
}
