using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>A button with a word on it, and perhaps an icon.</summary>
public sealed class Button : TouchableButton
{
    public const float Small = 14, Usual = 18, Main = 21;

    UiText text;

    public Button(UiText text, Action? pressed = null, ButtonKind kind = ButtonKind.Plain, string? icon = null) : base(pressed)
    {
        (this.text, Kind, Icon) = (text, kind, icon);
        Height = kind == ButtonKind.Choice ? Main : Usual;
        ClickSound = kind switch
        {
            ButtonKind.Choice or ButtonKind.Yes => UiSounds.Confirm,
            ButtonKind.No => UiSounds.Cancel,
            _ => UiSounds.Click
        };
    }

    public UiText Text
    {
        get => text;
        set
        {
            text = value;
            Relayout();
        }
    }

    /// <summary>A smaller second line, such as a price. The button needs <see cref="Buttons.SubTextRoom"/> more height for it.</summary>
    public UiText SubText { get; set; }

    public ButtonKind Kind { get; set; }
    public string? Icon { get; set; }

    protected override Size MeasureContent(Size room) => new(Buttons.ButtonWidth(text.ToString(), Height, Icon), Button.Usual);

    protected override void Draw(SKCanvas canvas) => canvas.Button(LocalBox, text.ToString(), Kind, State, Icon, SubText.ToString());
}
