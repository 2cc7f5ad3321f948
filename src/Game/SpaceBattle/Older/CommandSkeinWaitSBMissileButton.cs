using Engine.Flow;

namespace Orvane.SpaceBattle;

/// <summary>Does nothing. <see cref="Tutorial.CommandSkeinSBWaitButton"/> waits for the missile button.</summary>
public sealed class CommandSkeinWaitSBMissileButton : Command;
