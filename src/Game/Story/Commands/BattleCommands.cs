using Engine.Content;
using Engine.Flow;
using Engine.Scene;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.Mission;

/// <summary>A command that hands over to a battle. After a victory the story begins again at its win block.</summary>
public abstract class BattleStartCommand : Command
{
    public Block? winBlock;

    /// <summary>The mission that remembers the win block, also over a save.</summary>
    public MissionGroup missionGroup;

    public override void GetConnectedBlocks(List<Block> connected) => connected.AddKnown(winBlock);

    public override SKColor GetButtonColor() => StoryColours.Question;

    /// <summary>Answers the mission; without one the story runner remembers.</summary>
    protected MissionInfo? RememberWinBlock()
    {
        var block = winBlock?.Name ?? "";
        var story = GetFlowchart().Owner.Name;
        var mission = MissionManager.Instance.GetMissionFromGroup(missionGroup);
        if (mission == null) StoryManager.Instance.SetBattleVariables(block, story);
        else (mission.WinBattleBlock, mission.BattleFlowchartName) = (block, story);
        return mission;
    }
}

/// <summary>Starts a ground battle at once, or makes its enemies the targets of a mission, to be fought in any order.</summary>
public sealed class CommandSkeinStartBattle : BattleStartCommand
{
    const string Fallback = "BattleRecipe-MissingNo";

    [Id<RecipeIds>] public string recipeID = "";
    public bool fixedBattle;

    public override string GetSummary() => "Start battle " + recipeID;

    protected override void OnEnter()
    {
        StoryManager.Instance.Reset();
        var mission = RememberWinBlock();
        if (mission == null) Log.Error("Player has no quest to save win block!");
        if (BattleRecipe.Load(BattleRecipe.Folder + recipeID) is not { } recipe)
        {
            Log.Error($"Recipe not found: {recipeID} on {GetFlowchart().Owner.Name}");
            Fight(BattleRecipe.Load(BattleRecipe.Folder + Fallback)!);
        }
        else
        {
            if (recipe.LevelAdjustment && PlanetaryTravelManager.Instance.CurrentModule is { } planet)
                foreach (var enemy in recipe.EnemyRecipes) enemy.Level += planet.BaseLevel;
            if (fixedBattle || mission == null) Fight(recipe);
            else SetTargets(mission, recipe);
        }
        Continue();
    }

    void Fight(BattleRecipe recipe)
    {
        MissionManager.Instance.ActiveMission = missionGroup;
        GroundCombatManager.Instance.OnEndBattle.AddOnce(StoryManager.Instance.OnBattleEnd);
        GroundCombatManager.Start(recipe);
    }

    static void SetTargets(MissionInfo mission, BattleRecipe recipe)
    {
        mission.EnemiesToDefeat = [.. recipe.EnemyRecipes.Select(enemy => new EnemyInfo { EnemyId = enemy.ID, EnemyLevel = enemy.Level })];
        HUBManager.Instance.CoundTargetsToDefeat(mission);
        mission.LastObjective = mission.CurrentObjective;
        mission.CurrentObjective = mission.Group switch
        {
            MissionGroup.SideQuest => "OBJECTIVE_DEFEAT_SIDE",
            MissionGroup.ClassQuest => "OBJECTIVE_DEFEAT_CLASS",
            _ => "OBJECTIVE_DEFEAT",
        };
        SaveManager.Instance.Checkpoint();      // the fight is chosen in the hub, and the win block is remembered

        var (defeat, and) = (Texts.Get("MISSION_UPDATE-DEFEAT"), Texts.Get("MISSION_UPDATE-AND"));
        var targets = Array.ConvertAll(MissionTexts.Targets(mission), target => $"<color=yellow>{target}</color>");
        var list = targets.Length < 2 ? string.Concat(targets) : $"{string.Join(", ", targets[..^1])} {and} {targets[^1]}";
        var text = UiText.Plain($"{defeat} {list} {Texts.Get("MISSION_UPDATE-TO_CONTINUE")}");
        MessageBoxManager.Instance.NewMessage(
            new MessageData("MISSION_UPDATE-TITLE", text,
                new OptionData("GENERAL-OK", OpenSetup, ButtonKind.Yes))
            { OnCancel = OpenSetup });

        static void OpenSetup() => GroundCombatSetupManager.Open();
    }
}

/// <summary>Lets a story have its say in the running or the next battle, before the turn of that number.</summary>
public sealed class CommandBattleAction : Command
{
    public int turns;
    [Id<StoryIds>] public string story = "";

    public override string GetSummary() => $"Play {story} before turn {turns}";

    protected override void OnEnter()
    {
        GroundCombatManager.Instance.CombatActions.Add(new(turns, StoryManager.Instance.OnBattleAction, story));
        Continue();
    }
}

/// <summary>Lets the battle go on that waits for this story.</summary>
public sealed class CommandContinueBattle : Command
{
    protected override void OnEnter()
    {
        GroundCombatManager.Instance.ContinueAction();
        Continue();
    }
}
