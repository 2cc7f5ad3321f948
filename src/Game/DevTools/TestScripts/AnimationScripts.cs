using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;

/// <summary>Switches two animators together by the number keys: a head and the body below it.</summary>
public sealed class TestAnimation(Animator roleplayer, Animator classe) : Component
{
    const string Preaction = "Preaction";

    static readonly (Key Key, Action<Animator> Change)[] keys =
    [
        (Key.Num1, animator => Toggle(animator, Preaction)),
        (Key.Num2, animator => Act(animator, "Attack")),
        (Key.Num3, animator => Act(animator, "Skill-Offensive")),
        (Key.Num4, animator => Act(animator, "Skill-Support")),
        (Key.Num9, animator => animator.SetTrigger("Damage")),
        (Key.Num0, animator => Toggle(animator, "Death")),
    ];

    protected override void OnFrame()
    {
        if (Array.Find(keys, entry => World.Get<Input>().WentDown(entry.Key)).Change is not { } change) return;
        change(roleplayer);
        change(classe);
    }

    static void Toggle(Animator animator, string flag) => animator.Set(flag, !animator.IsSet(flag));

    static void Act(Animator animator, string flag)
    {
        Toggle(animator, flag);
        animator.Set(Preaction, false);
    }
}

/// <summary>Plays a fighter's animations by name.</summary>
public sealed class CharacterAnimationTest : Singleton<CharacterAnimationTest>
{
    public SpriteCombatAnimator? CharacterAnimation { get; set; }

    /// <summary>Whatever the name, the fighter first stands up again.</summary>
    public void ChangeAnimation(string? key)
    {
        CharacterAnimation?.Death(false);
        if (key == "Attack") CharacterAnimation?.BaseAttack();
        if (key == "Damage") CharacterAnimation?.Damage();
        if (key == "Death") CharacterAnimation?.Death(true);
    }
}

/// <summary>Sets a dungeon's pins playing when it is shown, and again with K.</summary>
public sealed class Tester_DungeonPin(params SceneObject[] pins) : Component
{
    protected override void OnActivated() => Play();

    protected override void OnFrame()
    {
        if (World.Get<Input>().WentDown(Key.K)) Play();
    }

    void Play()
    {
        foreach (var pin in pins) pin.Get<Animator>()?.Set("Play", true);
    }
}
