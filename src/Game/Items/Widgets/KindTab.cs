using Engine.Ui;
using SkiaSharp;

namespace Orvane.Inventory;

/// <summary>
/// One kind of item in a sunken strip of kinds: an icon that names itself in a tooltip. Without an icon, and while it is the open one
/// and has room, it shows its word.
/// </summary>
public sealed class KindTab : TabButtonUI
{
    const float IconSize = 8.4f, WordShare = 1.5f;

    static readonly TextStyle letters = TextStyles.Heading(TextSize.Caption).Centred;

    public KindTab(string id, UiText text, string? icon = null) : base(id, text, icon)
    {
        Height = 12;
        Growth = icon == null ? WordShare : 1;
        if (icon != null) Add(new TooltipParams { Title = text, UseAnchoredPosition = true });
    }

    /// <summary>The strip in which a group of them lies.</summary>
    public static Node Strip(TabGroupUI kinds) => DrawnNode.Well(Layouts.Margin(1, kinds));

    protected override void Draw(SKCanvas canvas)
    {
        var middle = LocalBox.Middle;
        var ink = Selected || State.Light > 0 ? Theme.Text : Theme.FaintText;
        if (Selected)
        {
            canvas.Solid(Contour.Strip(LocalBox), Theme.Key);
            canvas.Fill(new Box(5, Size.Height - 2.2f, Size.Width - 10, 1.2f), Theme.Choice, corner: .6f);
        }
        var showsWord = Icon == null || (Selected && TextLayout.Of(Text.ToString(), letters).Width < Size.Width - Gap.Small);
        if (!showsWord) canvas.Sign(Icon!, middle.X - IconSize / 2, middle.Y - IconSize / 2 - .6f, IconSize);
        else canvas.TextAround(Text.ToString(), middle.X, middle.Y - .6f, letters with { Width = Size.Width }, ink);
    }
}
