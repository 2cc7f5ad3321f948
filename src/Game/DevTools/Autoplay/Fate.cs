using Engine.Scene;
using Engine.Time;

namespace Orvane.DevTools.Autoplay;

/// <summary>Casts the dice anew for each scene, by its name: two games that play it from the same state see the same happen.</summary>
sealed class Fate(ulong seed, Chance chance, Chronicle chronicle)
{
    /// <summary>How often each scene was played, and how often in the story or fight that is not over yet.</summary>
    readonly Dictionary<string, int> visits = [], unfinished = [];

    string scene = "";
    bool isContinued;

    static GameManager Game => GameManager.Instance;
    static GroundCombatManager Battle => GroundCombatManager.Instance;

    /// <summary>Another game goes on with the scene that was left. What was not over begins anew, and takes the same course.</summary>
    public void Continue()
    {
        isContinued = true;
        unfinished.Clear();
    }

    /// <summary>As soon as nothing is under way, what was played counts.</summary>
    public void Settle()
    {
        if (SaveManager.Instance.IsWaiting) return;
        foreach (var (scene, times) in unfinished) visits[scene] = visits.GetValueOrDefault(scene) + times;
        unfinished.Clear();
    }

    public void Look()
    {
        Settle();
        if (Scene() is not { } now || (now == scene && !isContinued && !IsDeciding)) return;
        if (now != scene && !IsPickingAFight) unfinished[now] = unfinished.GetValueOrDefault(now) + 1;
        (scene, isContinued) = (now, false);
        var course = Cast(now, visits.GetValueOrDefault(now) + unfinished.GetValueOrDefault(now));
        chance.Reseed(course);
        World.Current.Dice.Reseed(~(DiceOfTheStory() ?? course));
    }

    /// <summary>
    /// A story keeps its dice. Which heroes may answer is drawn as soon as the question comes up, and a continued game may come to it
    /// from another block.
    /// </summary>
    ulong? DiceOfTheStory()
    {
        if (!IsDeciding || StoryManager.Instance.CurrentFlowchart is not { } told) return null;
        unfinished[told.Owner.Name] = 1;
        return Cast(told.Owner.Name, visits.GetValueOrDefault(told.Owner.Name));
    }

    ulong Cast(string name, int times) => $"{name} {times}".Aggregate(seed, (sum, letter) => sum * 31 + letter);

    /// <summary>However long the player thinks, the same thing is done.</summary>
    static bool IsDeciding => !Battle.IsInCombat && !SpaceCombatManager.Instance.IsFighting && IsTalkingOrResting;

    static bool IsTalkingOrResting => StoryManager.Instance.CurrentFlowchart != null || RestingPoint.IsReached || IsPickingAFight;
    static bool IsPickingAFight => GroundCombatSetupManager.Instance.UI.IsOpen;

    /// <summary>What the party is in the middle of, or null while everybody says hello to a continued game.</summary>
    string? Scene()
    {
        var fought = chronicle.Fights.Count();
        if (SpaceCombatManager.Instance.IsFighting) return $"duel {fought}";
        if (Battle.IsInCombat)
            return $"fight {fought} {string.Join(' ', Battle.FightersRight.OfType<FighterEnemy>().Select(enemy => enemy.ID))}";
        if (Game.ActiveManager is GroundCombatManager or SpaceCombatManager) return $"{Game.ActiveManager} {fought}";
        if (IsPickingAFight) return $"line-up {fought}";
        if (CharacterCreationManager.Instance.UI.IsOpen) return $"hero {CharacterManager.Instance.Characters.Count}";
        if (StoryManager.Instance.CurrentFlowchart is { } story)
        {
            var asked = ChoiceManager.Instance is { IsOpen: true, Choice.Choices: [var first, ..] } ? first?.block?.Name : null;
            return StoryManager.IdOf(story) == "OTHER_BANTER" ? null
                : $"{story.Owner.Name} {asked ?? story.ExecutingBlocks.FirstOrDefault()?.Name}";
        }
        if (Game.ActiveManager is ResultManager) return $"{Game.ActiveManager} {fought}";
        var node = (Game.ActiveManager as ITravelManager)?.ShipAgent.currentNodeID;
        return Game.SlotData == null ? null : $"{Game.ActiveManager} {Game.CurrentGateId} {Game.CurrentCityId} {node} {chronicle.Progress}";
    }
}
