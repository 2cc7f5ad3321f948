using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.UI;

/// <summary>What a button is for, told by its colour. A screen has one choice button: the thing most players want next.</summary>
public enum ButtonKind
{
    Plain,
    Choice,
    Yes,
    No,
}

/// <summary>Draws buttons, tiles, slots, tabs and list rows.</summary>
public static class Buttons
{
    /// <summary>How much higher a button is that has a second line.</summary>
    public const float SubTextRoom = 7;

    const float Lip = 2.4f, SignRoom = 11;

    /// <summary>How much of a tile's height its picture takes.</summary>
    const float SignShare = .84f;

    /// <summary>The button without a word. Answers the middle of its face, which moves with it.</summary>
    public static SKPoint ButtonBody(this SKCanvas canvas, Box box, ButtonKind kind = ButtonKind.Plain, ButtonState look = default)
    {
        var colour = look.Off ? Theme.KeyOff : Face(kind).Mixed(SKColors.White, .14f * look.Light);
        var down = (Lip - .4f) * look.Depth;
        var foot = Contour.Button(new Box(box.X, box.Y + Lip, box.Width, box.Height - Lip));
        var top = new Box(box.X, box.Y + down, box.Width, box.Height - Lip);
        if (!look.Off) canvas.Shadow(foot, 1.2f);
        canvas.Fill(foot, colour.Shaded());
        canvas.Stroke(foot, Theme.Ink);
        canvas.Solid(Contour.Button(top), colour);
        canvas.Ring(box, look.Ring);
        return top.Middle;
    }

    /// <summary>The width that a button needs for its words.</summary>
    public static float ButtonWidth(string words, float height, string? icon) =>
        TextLayout.Of(words, ButtonLetters(height)).Width + 2 * Gap.Medium + (icon == null ? 0 : SignRoom);

    /// <summary>A button with a word and perhaps an icon to its left.</summary>
    public static void Button(this SKCanvas canvas, Box box, string words,
        ButtonKind kind = ButtonKind.Plain, ButtonState look = default, string? icon = null, string subText = "")
    {
        var middle = canvas.ButtonBody(box, kind, look);
        var ink = look.Off ? Theme.WordsOff : OnFace(kind);
        if (subText.Length > 0)
        {
            var small = TextStyles.Bold(TextSize.Note).Centred with { Width = box.Width - 2 * Gap.Small };
            canvas.TextAround(subText, middle.X, middle.Y + SubTextRoom / 2 + 1, small, ink);
            middle.Y -= SubTextRoom / 2;
        }
        var letters = ButtonLetters(box.Height).Centred with { Width = box.Width - 2 * Gap.Medium - (icon == null ? 0 : SignRoom) };
        if (icon != null) middle.X += SignRoom / 2;
        var text = canvas.TextAround(words, middle.X, middle.Y, letters, ink);
        if (icon != null) canvas.Sign(icon, middle.X - text.Width / 2 - 12, middle.Y - 4.5f, 9, new(Off: look.Off));
    }

    public static void Arrow(this SKCanvas canvas, Box box, bool left, ButtonState look = default)
    {
        var middle = canvas.ButtonBody(box, ButtonKind.Plain, look);
        float a = box.Width / 4, way = left ? -1 : 1;
        using var back = canvas.Moved(middle.X, middle.Y);
        canvas.Fill(Contour.Poly(new(-.55f * a * way, -a), new(-.55f * a * way, a), new(.8f * a * way, 0)),
            look.Off ? Theme.SignOff : Theme.Text);
    }

    /// <summary>Sits on a window's top right corner.</summary>
    public static void Close(this SKCanvas canvas, Box box, ButtonState look = default)
    {
        var middle = canvas.ButtonBody(box, ButtonKind.Plain, look);
        canvas.Cross(middle.X, middle.Y, 2.8f, look.Off ? Theme.SignOff : Theme.Text, 1.8f);
    }

    public static void Cross(this SKCanvas canvas, float x, float y, float reach, SKColor colour, float width)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour, StrokeWidth = width, StrokeCap = SKStrokeCap.Round };
        canvas.DrawLine(x - reach, y - reach, x + reach, y + reach, paint);
        canvas.DrawLine(x - reach, y + reach, x + reach, y - reach, paint);
    }

    public static void Tick(this SKCanvas canvas, float x, float y, SKColor colour, float width)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = colour, StrokeWidth = width, StrokeCap = SKStrokeCap.Round };
        canvas.DrawLine(x - 3, y, x - .8f, y + 2.2f, paint);
        canvas.DrawLine(x - .8f, y + 2.2f, x + 3.2f, y - 2.2f, paint);
    }

    /// <summary>
    /// A sign to press or to drag: commands, skills, things, actions.
    /// What cannot be used is dark, what only shows lies flat.
    /// </summary>
    /// <param name="colour">Of the ground; it tells the kind.</param>
    /// <param name="over">A second picture on top of the first.</param>
    public static void Tile(this SKCanvas canvas, Box box, string icon, ButtonState look, SKColor colour, string? over = null)
    {
        var top = canvas.TileBody(box, colour, look);
        var size = top.Height * SignShare;
        var (x, y) = (top.Middle.X - size / 2, top.Middle.Y - size / 2);
        canvas.Sign(icon, x, y, size, look);
        if (over != null) canvas.Sign(over, x, y, size, look);
        canvas.Ring(box, look.Ring);
    }

    /// <summary>The tile without anything on it. Answers its face, which moves with it.</summary>
    public static Box TileBody(this SKCanvas canvas, Box box, SKColor tone, ButtonState look = default)
    {
        const float foot = 1.5f;
        if (look.Off) tone = tone.Mixed(Theme.TileOff, .82f);
        var top = new Box(box.X, box.Y + 1.2f * look.Depth, box.Width, box.Height - foot);
        if (!look.Off && !look.Flat)
        {
            var below = Contour.Button(new Box(box.X, box.Y + foot, box.Width, box.Height - foot));
            canvas.Shadow(below, 1.2f);
            canvas.Fill(below, tone.Mixed(Theme.Ink, .7f));
            canvas.Stroke(below, Theme.Ink);
        }
        canvas.Solid(Contour.Button(top), tone.Mixed(Theme.Tile, look.Off ? .9f : .74f - .22f * look.Light), tone.Mixed(Theme.Tile, .35f));
        return top;
    }

    /// <summary>The number key that does the same, on the tile's top left corner.</summary>
    public static void KeyNumber(this SKCanvas canvas, float x, float y, string key, bool off = false)
    {
        canvas.Fill(new Box(x - 2, y - 2, 7, 7), Theme.Ink, corner: 1.5f);
        canvas.TextAround(key, x + 1.5f, y + 1.5f, TextStyles.Heading(TextSize.Note).Centred, off ? Theme.Steel : Theme.SoftText);
    }

    /// <summary>A place that waits for something; in amber when the dragged thing fits.</summary>
    public static void Slot(this SKCanvas canvas, Box box, bool fits = false)
    {
        var plate = Contour.Button(new Box(box.X, box.Y, box.Width, box.Height - 1.5f));
        var colour = fits ? Theme.Choice : Theme.Dashes;
        canvas.Fill(plate, Theme.Void, .8f);
        canvas.Dashes(plate, colour);
        canvas.TextAround("+", box.Middle.X, box.Middle.Y - .75f, TextStyles.Heading(TextSize.Heading).Centred, colour);
    }

    /// <summary>Stands on the upper edge of a panel; the active one is part of it.</summary>
    public static void Tab(this SKCanvas canvas, Box box, string words, bool active,
        bool pointed = false, bool off = false, string? icon = null, SKColor? ground = null)
    {
        var contour = Contour.Tab(box);
        canvas.Fill(contour, ground ?? (active ? Theme.Page : pointed ? Theme.Row : Theme.Empty));
        canvas.Stroke(contour, Theme.Ink);
        if (active) canvas.Fill(new Box(box.X + 5, box.Y + 1.2f, box.Width - 9, 1.5f), Theme.Choice, corner: .7f);
        var ink = off ? Theme.SignOff : active || pointed ? Theme.Text : Theme.FaintText;
        var letters = TextStyles.Heading(TextSize.Reading).Centred with { Width = box.Width - Gap.Large - (icon == null ? 0 : SignRoom) };
        var middle = box.Middle.X + (icon == null ? 0 : SignRoom / 2);
        var text = canvas.TextAround(words, middle, box.Middle.Y + .6f, letters, ink);
        if (icon != null) canvas.Sign(icon, middle - text.Width / 2 - 11, box.Y + 4.2f, 8.5f, new(Off: off));
    }

    /// <summary>The ground of an answer, in a dark shade of its colour.</summary>
    public static void AnswerGround(this SKCanvas canvas, Box box, SKColor colour, ButtonState look)
    {
        var depth = .8f - .18f * look.Light - .1f * look.Depth;
        canvas.Solid(Contour.Button(box), colour.Mixed(Theme.Answer, depth), colour.Mixed(Theme.Answer, depth - .2f));
    }

    /// <summary>The ground of a line in a list.</summary>
    public static void Row(this SKCanvas canvas, Box box, ButtonState look = default, SKColor? ground = null)
    {
        var plate = Contour.Strip(box);
        var chosen = look.Ring == Theme.HighlightSelectColor;
        canvas.Fill(plate, look.Off ? Theme.RowOff : chosen ? Theme.Key : (ground ?? Theme.Row).Mixed(Theme.RowPointed, look.Light));
        if (chosen) canvas.Stroke(plate, Theme.HighlightSelectColor, 1.1f);
        else canvas.Ring(box, look.Ring, 3, 2);
    }

    public static float HintWidth(string key, string words) =>
        CapWidth(key) + Gap.Small + TextLayout.Of(words, TextStyles.Reading(TextSize.Caption)).Width;

    /// <summary>A key of the keyboard and what it does here.</summary>
    public static void KeyHint(this SKCanvas canvas, float x, float y, string key, string words)
    {
        var cap = new Box(x, y, CapWidth(key), 10);
        canvas.Fill(cap, Theme.Night, corner: 2);
        canvas.Stroke(Contour.Box(cap, 2), Theme.Steel, .7f);
        canvas.TextAround(key, cap.Middle.X, cap.Middle.Y, TextStyles.Heading(TextSize.Note).Centred, Theme.SoftText);
        canvas.TextAround(words, cap.Right + Gap.Small, cap.Middle.Y, TextStyles.Reading(TextSize.Caption), Theme.Text);
    }

    /// <summary>The arrow beside whatever is chosen or acting; its tip is at x, y.</summary>
    public static void Pointer(this SKCanvas canvas, float x, float y, SKColor colour, bool up = false)
    {
        var back = up ? y + 5.6f : y - 5.6f;
        var arrow = Contour.Poly(new(x - 4.2f, back), new(x + 4.2f, back), new(x, y));
        canvas.Stroke(arrow, Theme.Ink, 2.2f);
        canvas.Fill(arrow, colour);
        canvas.Stroke(arrow, colour, .4f);
    }

    static float CapWidth(string key) => TextLayout.Of(key, TextStyles.Heading(TextSize.Note)).Width + 7;

    static TextStyle ButtonLetters(float height) => TextStyles.Heading(height >= 16 ? TextSize.Label : TextSize.Caption);

    static SKColor Face(ButtonKind kind) => kind switch
    {
        ButtonKind.Choice => Theme.Choice,
        ButtonKind.Yes => Theme.Confirm,
        ButtonKind.No => Theme.Cancel,
        _ => Theme.Key,
    };

    static SKColor OnFace(ButtonKind kind) => kind switch
    {
        ButtonKind.Choice => Theme.InkOnPaper,
        ButtonKind.Yes => Theme.OnConfirm,
        ButtonKind.No => Theme.OnCancel,
        _ => Theme.Text,
    };
}
