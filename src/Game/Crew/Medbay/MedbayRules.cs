namespace Orvane.Crew;

/// <summary>What a beaten party could do better, the most urgent first.</summary>
public enum DefeatAdvice { Energy, SkillPoints, Gadgets, Rest, Smith, Shop, Levels }

/// <summary>What a hero has left undone.</summary>
/// <param name="HasFreeSkillSlot">A slot is empty, or still holds a skill that came for nothing.</param>
/// <param name="HasGadgetToWear">The bag holds one that the hero does not wear.</param>
public readonly record struct HeroKit(
    int SkillPoints, bool HasFreeSkillSlot, bool HasFreeGadgetSlot, bool HasGadgetToWear, int WeaponUpgrades);

/// <summary>A weapon master to whom the party could go.</summary>
/// <param name="Distance">In jumps; -1 on the planet where the party is.</param>
/// <param name="Customers">How many heroes would find a weapon upgrade there that the party can pay.</param>
public readonly record struct Forge(int Number, int Distance, int Customers);

/// <summary>What is told after the healing.</summary>
public static class MedbayRules
{
    /// <summary>The story flag with the number of the forge that sells the missing upgrade.</summary>
    public const string ForgeFlag = "adviceForge";

    /// <summary>Each forge sells as many for a weapon.</summary>
    public const int UpgradesOfAForge = 2;

    /// <summary>Enough for a good skill; with fewer a hero may be saving up.</summary>
    const int IdlePoints = 3;
    const int MostAdvice = 2;

    /// <summary>With a smaller share of its hit points a party should have rested first.</summary>
    const float Worn = .7f;

    /// <summary>A beaten party that still has a larger share of its energy has hardly used a skill.</summary>
    const float Unspent = .75f;

    /// <summary>The story that follows the healing, or null for a party that merely came in for a rest.</summary>
    public static string? Story(bool wipedOut, bool isGround) => !isGround ? "OTHER_DEFEAT_SPACE" : wipedOut ? "OTHER_DEFEAT" : null;

    /// <summary>The story flag that is 1 while this advice is due.</summary>
    public static string FlagOf(DefeatAdvice advice) => "advice" + advice;

    /// <summary>The nearest forge that can make every weapon better, or else somebody's.</summary>
    public static int NextForge(IEnumerable<Forge> forges, int heroes) => forges.Where(forge => forge.Customers > 0)
        .OrderBy(forge => forge.Customers < heroes).ThenBy(forge => forge.Distance).Select(forge => forge.Number).FirstOrDefault();

    /// <summary>The one or two things that would help most. More levels always help.</summary>
    /// <param name="health">The party's share of hit points as the battle began.</param>
    /// <param name="energyLeft">The party's share of energy as it ended.</param>
    /// <param name="upgradesOnSale">The weapon upgrades that a hero can have by now.</param>
    public static IEnumerable<DefeatAdvice> Advice(HeroKit[] heroes, float health, float energyLeft, int upgradesOnSale) =>
        Enum.GetValues<DefeatAdvice>().Where(advice => advice switch
        {
            DefeatAdvice.Energy => energyLeft > Unspent,
            DefeatAdvice.SkillPoints => heroes.Any(hero => hero is { SkillPoints: >= IdlePoints, HasFreeSkillSlot: true }),
            DefeatAdvice.Gadgets => heroes.Any(hero => hero is { HasFreeGadgetSlot: true, HasGadgetToWear: true }),
            DefeatAdvice.Rest => health < Worn,
            DefeatAdvice.Smith => heroes.Any(hero => hero.WeaponUpgrades < upgradesOnSale),
            DefeatAdvice.Shop => heroes.Any(hero => hero is { HasFreeGadgetSlot: true, HasGadgetToWear: false }),
            _ => true,
        }).Take(MostAdvice);
}

sealed class MedbayWrittenFlags : WrittenFlags
{
    public override IEnumerable<string> All => [MedbayRules.ForgeFlag, .. Enum.GetValues<DefeatAdvice>().Select(MedbayRules.FlagOf)];
}
