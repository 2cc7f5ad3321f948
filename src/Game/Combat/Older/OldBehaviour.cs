using Engine.Scene;

namespace Orvane.GroundCombat;

/// <summary>Marks an object as deciding in the older way. Battles use <see cref="FighterBehaviour"/> instead.</summary>
public sealed class OldBehaviour : Component;
