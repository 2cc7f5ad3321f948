using Engine.Scene;
using Engine.Time;

namespace Orvane.DevTools.Autoplay;

/// <summary>Casts the dice anew for each scene, by its name: two games that play it from the same state see the same happen.</summary>
sealed class Fate(ulong seed, Chance chance, Chronicle chronicle)
{
    public const string Duel = "fight in space";

    readonly Dictionary<string, int> visits = [];
    string scene = "";
    bool isContinued;

    /// <summary>Against whom the party has fought. What it is paid for others, or after a longer lesson, is no longer the same.</summary>
    public List<string> Fights { get; } = [];

    static GameManager Game => GameManager.Instance;
    static GroundCombatManager Battle => GroundCombatManager.Instance;

    /// <summary>Another game goes on with the scene that was left.</summary>
    public void Continue() => isContinued = true;

    public void Look()
    {
        var now = Scene();
        if (now == null || (now == scene && !isContinued && !IsDeciding)) return;
        if (IsFight(now) && !IsFight(scene)) Fights.Add(now);
        if (now != scene) visits[now] = visits.GetValueOrDefault(now) + 1;
        (scene, isContinued) = (now, false);
        var fate = $"{now} {visits[now]}".Aggregate(seed, (sum, letter) => sum * 31 + letter);
        World.Current.Dice.Reseed(fate);
        chance.Reseed(~fate);
    }

    /// <summary>However long the player thinks, the same thing is done.</summary>
    static bool IsDeciding => ChoiceManager.Instance.IsOpen || RestingPoint.IsReached;

    static bool IsFight(string scene) => scene.StartsWith("fight ");

    /// <summary>None while everybody says hello to a continued game.</summary>
    string? Scene()
    {
        if (SpaceCombatManager.Instance.IsFighting)
            return $"{Duel} {(StoryManager.Instance.HasStoryPlaying ? "as a lesson" : "")}";
        if (Battle.IsInCombat) return string.Join(' ', Battle.FightersRight.OfType<FighterEnemy>().Select(enemy => $"{enemy.ID}{enemy.Level}").Prepend("fight"));
        if (Game.ActiveManager is GroundCombatManager or SpaceCombatManager or ResultManager) return $"{Game.ActiveManager}";
        if (CharacterCreationManager.Instance.UI.IsOpen) return $"hero {CharacterManager.Instance.Characters.Count}";
        if (StoryManager.Instance.CurrentFlowchart is { } story)
        {
            var asked = ChoiceManager.Instance is { IsOpen: true, Choice.Choices: [var first, ..] } ? first?.block?.Name : null;
            return StoryManager.IdOf(story) == "OTHER_BANTER" ? null
                : $"{story.Owner.Name} {asked ?? story.ExecutingBlocks.FirstOrDefault()?.Name}";
        }
        var node = (Game.ActiveManager as ITravelManager)?.ShipAgent.currentNodeID;
        return Game.SlotData == null ? null : $"{Game.ActiveManager} {Game.CurrentGateId} {Game.CurrentCityId} {node} {chronicle.Progress}";
    }
}
