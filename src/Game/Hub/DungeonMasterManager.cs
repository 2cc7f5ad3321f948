using Orvane.Core;

namespace Orvane.DungeonMaster;

/// <summary>The game master behind the screen, and his wardrobe.</summary>
public sealed class DungeonMasterManager : UnbuiltScreen<DungeonMasterManager>;
