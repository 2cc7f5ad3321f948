using Orvane.Core;

namespace Orvane.CryoChambers;

/// <summary>Where heroes sleep until a chair is free.</summary>
public sealed class CryoChambersManager : UnbuiltScreen<CryoChambersManager>;
