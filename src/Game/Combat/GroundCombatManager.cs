using Engine.Scene;
using Engine.Time;
using Orvane.CharacterSystem;
using Orvane.Core;
using Orvane.UI;

namespace Orvane.GroundCombat;

/// <summary>One ground battle, from the first turn to the spoils.</summary>
public sealed class GroundCombatManager : UnbuiltScreen<GroundCombatManager>, IChairClickHandler, IHidesInformationActions
{
    /// <summary>The side of the fighter whose turn it is, without that fighter.</summary>
    public List<Fighter> FightersAllies { get; set; } = [];
    public List<Fighter> FightersEnemies { get; set; } = [];
    public bool IsInCombat { get; set; }
    public bool HasPerk4 { get; set; }
    public int CurrentTargetID { get; set; }
    public AttackCommand AttackCommand { get; } = new();
    public SkillCommand SkillCommand { get; } = new();
    public ItemCommand ItemCommand { get; } = new();

    /// <summary>Raised when a battle starts.</summary>
    public Signal OnStartBattle { get; } = new();

    /// <summary>The players have left the battle and what it brought.</summary>
    public Signal OnEndBattle { get; } = new();

    /// <summary>What the next battle is fought to, if the story has an opinion.</summary>
    public string? OverridePlaylist { get; set; }

    /// <summary>A skill or an item that waits for its target takes the hero on that chair.</summary>
    public bool OnChairClick(ChairTable chair)
    {
        var taken = SkillCommand.CheckSkillApplyOnCharachterSheetClick(chair) || ItemCommand.CheckItemApplyOnCharachterSheetClick(chair);
        World.Get<UiSounds>().Play(taken ? UiSounds.Click : UiSounds.Cancel);
        return taken;
    }

    /// <summary>Draws an edge round the fighter whose hero sits on that chair.</summary>
    public void OutlineFighter(ChairTable chair, bool outlined) => Unbuilt.Warn("battles", "there is nobody on the field");

    public IEnumerator<Wait> LastPositionAct(Fighter fighter, Fighter? fighterCast)
    {
        Unbuilt.Warn("battles", "there is no order of turns to change");
        yield break;
    }
}
