using Engine.Scene;
using Engine.Time;

namespace Orvane.DevTools.Autoplay;

/// <summary>Casts the dice anew for each scene, by its name: two games that play it from the same state see the same happen.</summary>
sealed class Fate(ulong seed, Chance chance, Chronicle chronicle)
{
    readonly Dictionary<string, int> visits = [];
    string scene = "";
    bool isContinued;

    static GameManager Game => GameManager.Instance;
    static GroundCombatManager Battle => GroundCombatManager.Instance;

    /// <summary>Another game goes on with the scene that was left.</summary>
    public void Continue() => isContinued = true;

    public void Look()
    {
        var now = Scene();
        if (now == null || (now == scene && !isContinued && !IsDeciding)) return;
        if (now != scene) visits[now] = visits.GetValueOrDefault(now) + 1;
        (scene, isContinued) = (now, false);
        var fate = $"{now} {visits[now]}".Aggregate(seed, (sum, letter) => sum * 31 + letter);
        World.Current.Dice.Reseed(fate);
        chance.Reseed(~fate);
    }

    /// <summary>However long the player thinks, the same thing is done.</summary>
    static bool IsDeciding => !Battle.IsInCombat && !SpaceCombatManager.Instance.IsFighting && IsTalkingOrResting;

    static bool IsTalkingOrResting => StoryManager.Instance.CurrentFlowchart != null || RestingPoint.IsReached;

    /// <summary>What the party is in the middle of, or null while everybody says hello to a continued game.</summary>
    string? Scene()
    {
        if (SpaceCombatManager.Instance.IsFighting) return "duel";
        if (Battle.IsInCombat) return "fight " + string.Join(' ', Battle.FightersRight.OfType<FighterEnemy>().Select(enemy => enemy.ID));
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
