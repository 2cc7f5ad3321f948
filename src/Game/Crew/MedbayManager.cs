using Orvane.CharacterSystem;
using Orvane.Core;

/// <summary>Puts a beaten party back on its feet.</summary>
public sealed class MedbayManager : UnbuiltScreen<MedbayManager>, ILocksChairs;
