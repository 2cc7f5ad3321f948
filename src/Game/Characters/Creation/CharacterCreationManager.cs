using Orvane.Core;

namespace Orvane.CharacterSystem;

/// <summary>Seats a new hero on an empty chair.</summary>
public sealed class CharacterCreationManager : UnbuiltScreen<CharacterCreationManager>;
