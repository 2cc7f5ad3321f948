/*
 * Lists named scenes of the cryo chambers and the skill sheet, each with an action that builds its
 * state from sample heroes when it is run. Room starts the chambers with a hero just taken from a
 * chair and then runs one last step; Map uses Room and goes on to a button of the skill map.
 * Overview leaves the chambers out and opens the skill sheet directly. All of them work on shared
 * manager instances, so each begins with SampleCrew.Begin.
 */
using Orvane.DevTools;

namespace Orvane.CryoChambers;

/// <summary>The cryo chambers, and the skill sheet that opens from them.</summary>
public sealed class CryoExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        Room("a sleeper", SampleCrew.Seasoned, () => { }),
        Room("an empty pod", SampleCrew.Seasoned, () => Cryo.MoveLeft()),
        Room("longest names", SampleCrew.Longest, () => { }),
        Room("asked to delete", SampleCrew.Poor, () => Cryo.OnClickDelete()),
        new("nobody at all", () =>
        {
            // The characters are cleared after Begin and before the manager starts, so that the
            // screen opens without any.
            SampleCrew.Begin(ScenarioManager.Cryo);
            CharacterManager.Instance.Clear();
            GameManager.Instance.StartManager(Cryo, []);
        }),
        Map("skill map", SampleCrew.Seasoned, "SKILL-MIND_TRICK"),
        Map("skill map, poor", SampleCrew.Poor, "SKILL-FAILURE"),
        Map("skill map, longest names", SampleCrew.Longest, "SKILL-RECHARGEABLE_BATTERIES"),
        Overview("class skills", _ => { }),
        Overview("a skill to buy in the overview", entry => entry.SetSkill(HeroSkills.Find("SKILL-PULL")!, equipped: false, bought: false)),
    ];

    static CryoChambersManager Cryo => CryoChambersManager.Instance;

    /// <summary>The skill sheet by itself, for a hero whose record names class skills.</summary>
    static Shot Overview(string name, Action<SkillSheetOverviewUI> changeLast) => new(name, () =>
    {
        SampleCrew.Begin(ScenarioManager.Bridge);
        var hero = SampleCrew.Seasoned();
        var overview = SkillSheetManager.Instance.UI.Overview;
        // Replaces the class skills before the sheet opens. The second is locked, and its entry
        // comes last unless the sheet reorders them.
        hero.Combat.Skills.ClassSkills = [new() { SkillID = "SKILL-MIND_MASTER" }, new() { SkillID = "SKILL-NEGOTIATION", Locked = true }];
        SkillSheetManager.Open(hero);
        overview.ShowHideOverviewList();
        changeLast(overview.Entries.Last());
    });

    static Shot Map(string name, Func<Character> hero, string skillID) => Room(name, hero, () =>
    {
        Cryo.OnClickSkill();
        SkillSheetManager.Instance.UI.SkillMap.Buttons[skillID].OnPointerClick();
    });

    /// <summary>The hero has just been sent into the open pod; two others sleep beside it.</summary>
    static Shot Room(string name, Func<Character> hero, Action then) => new(name, () =>
    {
        SampleCrew.Begin(ScenarioManager.Cryo);
        // The chair is noted before the sleepers join, and is needed once the manager runs:
        // RemoveCharacter takes a chair, not a hero.
        var chair = hero().Chair;
        SampleCrew.AddSleepers();
        GameManager.Instance.StartManager(Cryo, []);
        Cryo.RemoveCharacter(chair);
        then();
    });
}
