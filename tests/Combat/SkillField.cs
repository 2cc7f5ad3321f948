using Engine.Scene;
using static FormationTile;

namespace Tests;

/// <summary>
/// A battle for trying one skill: four a side, on the same tiles, all with deep pools that are half full. Nobody acts
/// unless told to, and nobody dodges, lands a critical hit or resists.
/// </summary>
sealed class SkillField : IDisposable
{
    public const int Pool = 1000, Energy = 40;

    static readonly Dictionary<string, FormationTile> tiles = new()
    {
        ["FC"] = FRONT_CENTER,
        ["FT"] = FRONT_TOP,
        ["BC"] = BACK_CENTER,
        ["BB"] = BACK_BOTTOM,
    };

    readonly Dictionary<string, Fighter> fighters = [];

    /// <param name="monsterCasts">The one who is called "self" is an enemy, and its foes are the heroes.</param>
    public SkillField(bool monsterCasts = false)
    {
        Game = HeadlessGame.Start();
        StoryPreview.ClearTable();
        Classes[] classes = [Classes.Trooper, Classes.Psion, Classes.Sniper, Classes.Android];
        RoleplayerType[] types = [RoleplayerType.Romantic, RoleplayerType.Socializer, RoleplayerType.Thinker, RoleplayerType.Slayer];
        foreach (var (seat, tile) in tiles.Values.Index())
            CharacterManager.Instance.NewCharacter(SampleHeroes.Make($"Hero {seat}",
                Chairs.All[seat], tile, types[seat], classes[seat], level: 10));
        Game.World.Clock.TimeScale = 6;
        Begin(monsterCasts);
    }

    public HeadlessGame Game { get; }
    public Fighter Self => this["self"];
    public IReadOnlyDictionary<string, Fighter> Fighters => fighters;
    public GroundCombatManager Battle => GroundCombatManager.Instance;

    /// <summary>"self" stands front centre; the others are called by side and first tile: "friend.FT", "foe.BB".</summary>
    public Fighter this[string name] => fighters[name];

    /// <summary>Starts a battle, and plays it up to the turn of "self".</summary>
    public void Begin(bool monsterCasts = false)
    {
        GroundCombatManager.Start(new([.. tiles.Values.Select(tile => new EnemyRecipe("ENEMY-RAIDER", 10, tile))]));
        Game.RunUntil(() => Battle.IsInCombat);
        foreach (var fighter in Battle.Fighters.Values)
        {
            var place = tiles.First(tile => tile.Value == fighter.Formation).Key;
            var isFriend = fighter is FighterEnemy == monsterCasts;
            fighters[!isFriend ? "foe." + place : place == "FC" ? "self" : "friend." + place] = fighter;
            fighter.Behaviour = null;
            var values = fighter.Attributes;
            (values.MaxHP, values.MaxShield, values.MaxSP) = (2 * Pool, 2 * Pool, 2 * Energy);
            (fighter.HP, fighter.Shield, fighter.SP) = (Pool, Pool, Energy);
            values.RecoverShieldBase = values.DodgeBase = values.CriticalBase = values.Power = values.Body = values.Mind = values.Sense = 0;
        }
        var own = Self.Attributes;
        (own.Power, own.Body, own.Mind, own.Sense) = (4, 6, 9, 13);     // far enough apart that the wrong one shows
        Self.FormationOnly = monsterCasts;      // so that it waits, where it would pass
        PassUntilTurnOf(Self);
    }

    /// <summary>Everybody else lets the turn go by.</summary>
    public void PassUntilTurnOf(Fighter fighter) => Game.RunUntil(() =>
    {
        if (Battle.CurrentFighter == fighter) return fighter is FighterEnemy ? fighter.IsActing : Battle.AwaitsOrder;
        if (Battle.AwaitsOrder) Battle.FinishCommand();
        return false;
    });

    /// <summary>Ends the turn of "self", if it still has it, and waits for its next.</summary>
    public void NextRound()
    {
        Battle.FinishCommand();
        Game.RunUntil(() => Battle.CurrentFighter != Self);
        PassUntilTurnOf(Self);
    }

    public Skill Learn(string path) => Learn(Game.World.Get<Templates>().Instantiate(path, Self.Owner)!);

    public Skill Learn(SceneObject item)
    {
        var skill = Self.Owner.AddChild(item).Get<Skill>()!;
        skill.SetupFighter(Self);
        Self.Skills = [.. Self.Skills, skill];
        return skill;
    }

    public void Give(string name, string status, int turns = -1) =>
        Status.Template("Status/Status-" + status)!.PlaceOn(this[name], Self).Turns = turns;

    /// <summary>Casts the skill, or without one attacks, and waits until that is finished.</summary>
    public void Use(Skill? skill, string target)
    {
        Order(skill, target);
        Game.RunUntil(() => !Self.IsActing);
    }

    public void Order(Skill? skill, string target)
    {
        Battle.SkillCommand.SelectedSkill = skill;
        Battle.Command(skill == null ? CombatCommand.ATTACK : CombatCommand.SKILL);
        Assert.True(this[target].Selectable, $"{target} can't be picked");
        Battle.CurrentTargetID = this[target].CombatID;
        Battle.ExecuteCommand();
    }

    public void Dispose() => Game.Dispose();
}
