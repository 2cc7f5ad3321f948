using Engine.Flow;
using Orvane.CharacterSystem;

/// <summary>What a gadget does for the hero who wears it.</summary>
public abstract class ItemTagAttributeBase : Command
{
    /// <summary>Adds the bonus of a gadget of that level, or with -1 takes it back.</summary>
    public abstract void EquipGadget(Character character, int level, int equipAdjust);
}
