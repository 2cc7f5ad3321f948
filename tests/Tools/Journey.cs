using Engine.Scene;
using Orvane.CharacterSystem;
using Orvane.Core;
using Orvane.DevTools;
using Orvane.Inventory;

namespace Tests;

/// <summary>A headless game in which four heroes are seated, and nothing has been started yet.</summary>
sealed class Journey : IDisposable
{
    public Journey(ulong seed = 1, int level = 5)
    {
        Game = HeadlessGame.Start(seed, startModule: Module.Story);
        SaveManager.Instance.Play(SlotGameData.Slot1, null);
        GameManager.Instance.CalculateGlobalPlayerStats(newGame: true);
        foreach (var hero in SampleHeroes.Regulars(level)) CharacterManager.Instance.NewCharacter(hero);
        Player = new(Game.World);
    }

    public HeadlessGame Game { get; }
    public Player Player { get; }
    public World World => Game.World;

    public static CampaignData Campaign => GameManager.Instance.SlotData.CampaignData;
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
