using Orvane.Core;

/// <summary>Fits the ship out.</summary>
public sealed class SpaceshipRigManager : UnbuiltScreen<SpaceshipRigManager>;
