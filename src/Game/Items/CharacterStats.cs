using Engine.Content;
using Engine.Scene;

namespace Orvane.Inventory;

/// <summary>A plain set of values that content can put on a scene object. Heroes keep theirs in their combat attributes instead.</summary>
public sealed class CharacterStats : Component, IAuthoredComponent
{
    public int body, mind, power, sense, maxHP, maxMP, maxSP, spRegen, damage, threat, critical, initiative, armor;

    public int Power { get => power; set => power = value; }
    public int Mind { get => mind; set => mind = value; }
}
