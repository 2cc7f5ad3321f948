using SkiaSharp;

/// <summary>A tag that gives something back, in a battle or on the character sheet.</summary>
public abstract class RestoringItemTag : ItemTagBase
{
    public override SKColor GetButtonColor() => TagColours.Harm;

    protected static bool LacksHP(Character hero) => hero.StatusAttributes.HP < hero.Combat.TotalAttributes.MaxHP;
    protected static bool LacksSP(Character hero) => hero.StatusAttributes.SP < hero.Combat.TotalAttributes.MaxSP;

    /// <summary>A quarter of 50 is 13.</summary>
    protected static int Share(int maximum, float percentage) => (int)MathF.Ceiling(maximum * percentage);
}

/// <summary>Hit points by the item's level.</summary>
public sealed class ItemTagHealHP : RestoringItemTag
{
    public override void Description(int level, ref string description) => Fill(ref description, "value", GameFormulas.ItemHeal(level));

    public override string GetSummary() => $"Heals {GameFormulas.ItemHeal(inspectorValue)} of your HP.";

    public override bool Helps(Character hero) => LacksHP(hero);

    protected override void Act() => Use.HP += GameFormulas.ItemHeal(Use.Level);
}

/// <summary>A share of all hit points.</summary>
public sealed class ItemTagHealHPPercentage : RestoringItemTag
{
    /// <summary>A fraction: 0.25 is a quarter.</summary>
    public float percentage;

    public override void Description(int level, ref string description) => Fill(ref description, "hpP", percentage * 100);

    public override string GetSummary() => $"Heals {percentage * 100}% of your HP.";

    public override bool Helps(Character hero) => LacksHP(hero);

    protected override void Act() => Use.HP += Share(Use.Maximum.MaxHP, percentage);
}

/// <summary>Energy by the item's level.</summary>
public sealed class ItemTagRecoverSP : RestoringItemTag
{
    public override void Description(int level, ref string description) =>
        Fill(ref description, "value", GameFormulas.ItemRecoverSP(level));

    public override string GetSummary() => $"Recovers {GameFormulas.ItemRecoverSP(inspectorValue)} of your SP.";

    public override bool Helps(Character hero) => LacksSP(hero);

    protected override void Act() => Use.SP += GameFormulas.ItemRecoverSP(Use.Level);
}

/// <summary>A share of all energy.</summary>
public sealed class ItemTagRecoverSPPercentage : RestoringItemTag
{
    public float percentage;

    public override void Description(int level, ref string description) => Fill(ref description, "spP", percentage * 100);

    public override string GetSummary() => $"Recovers {percentage * 100}% of your SP.";

    public override bool Helps(Character hero) => LacksSP(hero);

    protected override void Act() => Use.SP += Share(Use.Maximum.MaxSP, percentage);
}

/// <summary>In a battle a share of the shield, which then goes on recovering; on the sheet an amount by the item's level.</summary>
public sealed class ItemTagRecoverShield : RestoringItemTag
{
    const int RecoveringTurns = 3;

    public float percentage;

    /// <summary>Names the status that lets the shield go on recovering.</summary>
    public int recoverPercentage = 20;

    public string RecoveringStatus => $"Status/Status-{recoverPercentage}PercentShieldRegenItem";

    public override void Description(int level, ref string description) => Fill(ref description, "shP", percentage * 100);

    public override string GetSummary() => $"Recovers {percentage * 100}% of your Shield.";

    public override bool Helps(Character hero) => hero.StatusAttributes.Shield < hero.Combat.TotalAttributes.MaxShield;

    protected override void Act()
    {
        Use.Shield += Use.InCombat ? Share(Use.Maximum.MaxShield, percentage) : GameFormulas.ItemRecoverShield(Use.Level);
        if (Use.Fighter is not { } fighter || Status.Template(RecoveringStatus) is not { } status) return;
        fighter.FighterStatus.RemoveStatus(status);
        status.PlaceOn(fighter, applier: fighter).Turns = RecoveringTurns;
    }
}
