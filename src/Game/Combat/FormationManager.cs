using Orvane.Core;

namespace Orvane.GroundCombat;

/// <summary>Decides who stands in front.</summary>
public sealed class FormationManager : UnbuiltScreen<FormationManager>
{
    public void Formation(Fighter fighter) { }
}
