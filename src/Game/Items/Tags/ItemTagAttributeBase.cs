/// <summary>What a gadget does for the hero who wears it. It is asked directly; a gadget's flowchart need not run.</summary>
/// <param name="placeholder">Where its value stands in the description.</param>
/// <param name="raises">What it raises, for the summary that authors read.</param>
/// <param name="unit">What follows the number there.</param>
public abstract class ItemTagAttributeBase(string placeholder, string raises, string unit = "") : ItemTagBase
{
    /// <summary>Adds the bonus of a gadget of that level, or with -1 takes it back.</summary>
    public void EquipGadget(Character character, int level, int equipAdjust) =>
        character.ChangeExtraAttributes(GetBonus(character.BaseAttributes, character.Base.Level.CurrentLevel, level), equipAdjust);

    /// <summary>Adds what the sheet shows when it compares.</summary>
    public void GetAttributeCompare(int level, ref CombatAttributes combatAttributes) => combatAttributes += GetBonus(level);

    /// <summary>Everything that a hero with these attributes and this level would gain by it.</summary>
    public virtual CombatAttributes GetBonus(BaseAttributes hero, int heroLevel, int level) => GetBonus(level);

    public float GetValue(int level, int equipAdjust) => equipAdjust * Formula(level);

    public override void Description(int level, ref string description) => Fill(ref description, placeholder, Formula(level));

    public override string GetSummary() => $"Raises your {raises} by {Formula(inspectorValue)}{unit}";

    protected abstract float Formula(int level);

    protected abstract CombatAttributes GetBonus(int level);

    protected override void Act() => EquipGadget(Use.Character!, Use.Level, Use.Equip ? 1 : -1);
}

/// <summary>A gadget tag whose bonus is a whole number.</summary>
/// <param name="formula">From the gadget's level to that number.</param>
/// <param name="bonus">Which values the number goes to.</param>
public abstract class WholeNumberGadgetTag(
    string placeholder, string raises, Func<int, int> formula, Func<int, CombatAttributes> bonus, string unit = "")
    : ItemTagAttributeBase(placeholder, raises, unit)
{
    protected override float Formula(int level) => formula(level);

    protected override CombatAttributes GetBonus(int level) => bonus(formula(level));
}
