using Orvane.Core;

namespace Orvane.CharacterSystem;

/// <summary>Decorates the table, with snacks if need be.</summary>
public sealed class MetashopManager : UnbuiltScreen<MetashopManager>, ILocksChairs;
