using System.Numerics;
using Engine.Audio;
using Engine.Content;
using Engine.Time;
using SkiaSharp;

namespace Orvane.GroundCombat.SkillTags;

/// <summary>Shows an effect on each affected fighter, or in the middle of its row, and may hold the skill up meanwhile.</summary>
public sealed class CommandSkillEffect : CommandSkillBase
{
    /// <summary>The effect that is shown. Without one the tag only waits.</summary>
    [Id<BattleEffectPaths>] public string effect = "";
    /// <summary>How far from the fighter's feet the effect is shown, in hundreds of canvas units.</summary>
    public Vector3 offsetPosition = BattleEffect.UsualOffset;
    public float waitTime;
    public bool centerRow;

    public override IEnumerator<Wait> ApplyCommand(int index)
    {
        if (effect != "" && Present(index) is { } fighter)
        {
            if (centerRow) BattleEffect.ShowOnRow(effect, fighter, offsetPosition);
            else if (!fighter.IsDead) BattleEffect.Show(effect, fighter, offsetPosition);
        }
        if (waitTime > 0) yield return Wait.Seconds(waitTime);
    }

    public override string GetSummary() => Path.GetFileName(effect);
    public override SKColor GetButtonColor() => TagColours.Effect;
}

/// <summary>Plays a sound once for each affected fighter.</summary>
public sealed class CommandSkillAudio : CommandSkillBase
{
    [Id<SoundIds>] public string audio = "";
    public float delay, wait;
    /// <summary>It comes from the caster, so it is also heard when the affected fighter is gone.</summary>
    public bool playOnAttacker;

    public override IEnumerator<Wait> ApplyCommand(int index)
    {
        yield return Wait.Seconds(delay);
        if (audio != "" && (playOnAttacker || Present(index) != null)) World.Get<Sounds>().Play(audio);
        yield return Wait.Seconds(wait);
    }

    public override string GetSummary() => "Play " + audio;
    public override SKColor GetButtonColor() => TagColours.Audio;
}

/// <summary>Tells over the owner of a passive skill that it has just worked.</summary>
public sealed class CommandSkillPassiveFeedback : CommandSkillBase
{
    [Id<TextKeys>] public string localizationId = "";
    public bool hideDice = true;

    public override IEnumerator<Wait> ApplyCommand(int index)
    {
        var message = $"<color=cyan>{Texts.Get(Skill.SkillID + "-NAME")}</color>: <color=cyan>{Texts.Get(localizationId)}</color>";
        DiceCombatControllerUI.Instance.CheckAttribute(Skill.ActingCharacter!, Theme.Ours, message, hideDice);
        yield return Wait.Frame;
    }

    public override string GetSummary() => localizationId == "" ? "Text not found." : $"Passive text is set. ({localizationId})";
    public override SKColor GetButtonColor() => TagColours.Harm;
}
