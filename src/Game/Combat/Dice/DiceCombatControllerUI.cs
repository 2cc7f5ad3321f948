using SkiaSharp;

namespace Orvane.GroundCombat;

/// <summary>Shows what statuses and passives do, as notices over the fighters. When all its notices are busy, one is dropped.</summary>
public sealed class DiceCombatControllerUI : Singleton<DiceCombatControllerUI>
{
    const int MostAtOnce = 12;

    readonly List<DiceCombat> dicesCombat = [];

    /// <summary>Where lines are being read just now.</summary>
    public IEnumerable<SKRect> Covered => dicesCombat.Select(notice => notice.Covered).Where(words => !words.IsEmpty);

    /// <param name="color">Of the die and of the words.</param>
    /// <param name="buff">Without a die.</param>
    public void CheckAttribute(Fighter fighter, SKColor color, string message, bool buff)
    {
        var battle = GroundCombatManager.Instance;
        if (!battle.UI.IsOpen) return;
        var free = dicesCombat.Find(notice => !notice.IsChecking) ?? Grow(battle.UI);
        if (free == null) return;
        free.Owner.Position = new(battle.Ground.PopupPlace(fighter), 0);
        free.OnShowResult = () => battle.UI.EndTextFeedback(fighter, free.Covered);
        free.CheckAttribute(color, color, message, buff);
    }

    DiceCombat? Grow(GroundCombatUI window)
    {
        if (dicesCombat.Count == MostAtOnce) return null;
        dicesCombat.Add(window.Notices.AddChild(new FieldNode("notice")).Add<DiceCombat>());
        return dicesCombat[^1];
    }
}
