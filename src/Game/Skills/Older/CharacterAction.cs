using Engine.Scene;
using Engine.Time;

namespace Orvane.GroundCombat.Skills.Older;

/// <summary>A skill of the model that came before flowcharts: a list of effects. No content uses it any more.</summary>
public class CharacterAction : Component
{
    public string? SkillEffect { get; set; }
    public SkillEffectFormationType SkillEffectFormation { get; set; }
    public List<BaseEffect> BaseEffects { get; } = [];
    public SkillTargetType TargetType { get; set; }
    public BaseAttribute BaseAttributeOld { get; set; }
    public List<FormationTile> FormationTarget { get; } = [];
    public List<FormationTile> FormationActing { get; } = [];

    public virtual void LoadEffect() => Hit();

    public virtual void Hit() { }

    /// <summary>Equal active effects in a row become one stronger effect: the first of them learns how many they are.</summary>
    public virtual IEnumerator<Wait> LoadSkill(bool canMultiply)
    {
        for (var index = 0; canMultiply && index < BaseEffects.Count; index++)
        {
            var first = BaseEffects[index];
            if (first.ActiveStatus != ActiveStatus.Active) continue;
            first.Multiplier = first is StatusTag
                ? 1
                : BaseEffects.Skip(index).TakeWhile(next => next.GetType() == first.GetType()).Count();
            index += first.Multiplier - 1;
        }
        yield return Wait.Seconds(1);
    }

    public void SkillTargetFormation() { }
    public void SkillTargetFormation(FormationTile tile) { }
    public void GetFormation() { }
    public List<FormationTile> TargetFormation(FormationTile tile) => [];
}
