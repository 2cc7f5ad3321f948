using Orvane.Core;

namespace Orvane.Weaponsmith;

/// <summary>Makes weapons and armour better, for credits.</summary>
public sealed class WeaponsmithManager : UnbuiltScreen<WeaponsmithManager>;
