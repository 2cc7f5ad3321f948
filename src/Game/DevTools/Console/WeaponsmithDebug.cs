namespace Orvane.Weaponsmith;

/// <summary>The smith whom the console's "ow" and "goldow" visit.</summary>
public sealed class WeaponsmithDebug
{
    public string WeaponsmithID = "SMITH_ANVIL";
}
