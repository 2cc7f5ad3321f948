namespace Engine.Ui;

/// <summary>Where in its line something stands that is smaller than the line.</summary>
public enum Align { Start, Middle, End, Stretch }

/// <summary>Words for building a window's tree in one expression; meant for "using static".</summary>
public static class Layouts
{
    public static LinearLayout Row(float gap, params Node[] children) => LinearLayout.Of(false, gap, children);
    public static LinearLayout Column(float gap, params Node[] children) => LinearLayout.Of(true, gap, children);
    public static Grid Grid(int columns, float gap, params Node[] children) => Filled(new Grid(columns, gap), children);
    public static Margin Margin(float all, params Node[] children) => Filled(new Margin(all, all, all, all), children);
    public static Margin Margin(float left, float top, float right, float bottom, params Node[] children) =>
        Filled(new Margin(left, top, right, bottom), children);

    /// <summary>A column whose children are as wide as it is.</summary>
    public static LinearLayout WideColumn(float gap, params Node[] children) => Column(gap, children).Aligned(Align.Stretch);

    /// <summary>Children over each other; each fills the whole, unless it has a spot.</summary>
    public static Node Stack(params Node[] children) => Filled(new Node(), children);

    /// <summary>A stack for what belongs at the edges of the window, whatever its shape. Its parent must fill the canvas.</summary>
    public static Node AtWindowEdges(params Node[] children) => Filled(new WindowEdges(), children);

    /// <summary>Empty room that pushes its neighbours apart.</summary>
    public static Node Space() => new() { Growth = 1 };

    /// <summary>A fixed place: the centre from the parent's middle with y upwards, and the size if it isn't the node's own.</summary>
    public static T At<T>(this T node, float x, float y, float width = float.NaN, float height = float.NaN) where T : Node
    {
        node.Spot = new Spot(x, y, width, height);
        return node;
    }

    public static T Sized<T>(this T node, float width = float.NaN, float height = float.NaN) where T : Node
    {
        (node.Width, node.Height) = (width, height);
        return node;
    }

    public static T Growing<T>(this T node, float share = 1) where T : Node
    {
        node.Growth = share;
        return node;
    }

    /// <summary>Takes the height that its column has left, whatever it holds.</summary>
    public static T Filling<T>(this T node) where T : Node => node.Sized(height: 0).Growing();

    public static T Named<T>(this T node, string name) where T : Node
    {
        node.Name = name;
        return node;
    }

    static T Filled<T>(T parent, Node[] children) where T : Node
    {
        foreach (var child in children) parent.AddChild(child);
        return parent;
    }
}

/// <summary>Children side by side or below each other. Those that grow share what is left over.</summary>
public sealed class LinearLayout : Node
{
    readonly bool down;

    LinearLayout(bool down, float gap)
    {
        this.down = down;
        Gap = gap;
    }

    public float Gap { get; set; }

    /// <summary>Where children lie across the line when they are thinner than it; stretched ones become as thick as the line.</summary>
    public Align Across { get; set; } = Align.Middle;

    /// <summary>Where the children lie along the line when nobody grows.</summary>
    public Align Along { get; set; } = Align.Start;

    public LinearLayout Aligned(Align across, Align along = Align.Start)
    {
        (Across, Along) = (across, along);
        return this;
    }

    internal static LinearLayout Of(bool down, float gap, Node[] children)
    {
        var line = new LinearLayout(down, gap);
        foreach (var child in children) line.AddChild(child);
        return line;
    }

    protected override Size MeasureContent(Size room)
    {
        var wanted = Ask(ActiveChildren().ToArray(), room);
        return Turned(new Size(wanted.Sum(want => want.Width) + Gap * Math.Max(0, wanted.Length - 1),
            wanted.Select(want => want.Height).DefaultIfEmpty().Max()));
    }

    protected override void ArrangeContent(Size size)
    {
        var children = ActiveChildren().ToArray();
        var whole = Turned(size);
        var wanted = Ask(children, size);
        var left = whole.Width - wanted.Sum(want => want.Width) - Gap * Math.Max(0, children.Length - 1);
        var growth = children.Sum(child => child.Growth);
        var at = growth > 0 ? 0 : Along switch { Align.Middle => left / 2, Align.End => left, _ => 0 };
        for (var i = 0; i < children.Length; i++)
        {
            var length = wanted[i].Width + (growth > 0 ? left * children[i].Growth / growth : 0);
            var thickness = Across == Align.Stretch ? whole.Height : Math.Min(wanted[i].Height, whole.Height);
            var side = Across switch { Align.Middle => (whole.Height - thickness) / 2, Align.End => whole.Height - thickness, _ => 0 };
            children[i].Arrange(down ? new Box(side, at, thickness, length) : new Box(at, side, length, thickness));
            at += length + Gap;
        }
    }

    /// <summary>
    /// What each child would like.
    /// Those that grow are told how much the others leave them: words have to know where to wrap.
    /// </summary>
    Size[] Ask(Node[] children, Size room)
    {
        var whole = Turned(room);
        var wanted = Array.ConvertAll(children, child => child.Growth > 0 ? default : Turned(child.Measure(room)));
        var left = whole.Width - wanted.Sum(want => want.Width) - Gap * Math.Max(0, children.Length - 1);
        var growth = children.Sum(child => child.Growth);
        for (var i = 0; i < children.Length; i++)
            if (children[i].Growth > 0) wanted[i] = Turned(children[i].Measure(left <= 0
                ? room
                : Turned(whole with { Width = left * children[i].Growth / growth })));
        return wanted;
    }

    /// <summary>Thinks of a column as of a row that lies on its side.</summary>
    Size Turned(Size size) => down ? new Size(size.Height, size.Width) : size;
}

/// <summary>Equal cells, filled row by row.</summary>
public sealed class Grid(int columns, float gap) : Node
{
    protected override Size MeasureContent(Size room)
    {
        var (cell, rows) = Cells(room);
        return new Size(columns * cell.Width + (columns - 1) * gap, rows * cell.Height + Math.Max(0, rows - 1) * gap);
    }

    protected override void ArrangeContent(Size size)
    {
        var (cell, _) = Cells(size);
        var i = 0;
        foreach (var child in ActiveChildren())
        {
            child.Arrange(new Box(i % columns * (cell.Width + gap), i / columns * (cell.Height + gap), cell.Width, cell.Height));
            i++;
        }
    }

    (Size Cell, int Rows) Cells(Size room)
    {
        var (width, height, count) = (0f, 0f, 0);
        foreach (var child in ActiveChildren())
        {
            var size = child.Measure(room);
            width = Math.Max(width, size.Width);
            height = Math.Max(height, size.Height);
            count++;
        }
        return (new Size(width, height), (count + columns - 1) / columns);
    }
}

/// <summary>Keeps its children away from its edges.</summary>
public sealed class Margin(float left, float top, float right, float bottom) : Node
{
    protected override Size MeasureContent(Size room)
    {
        var inner = base.MeasureContent(new Size(room.Width - left - right, room.Height - top - bottom));
        return new Size(inner.Width + left + right, inner.Height + top + bottom);
    }

    protected override void ArrangeContent(Size size)
    {
        foreach (var child in ActiveChildren()) child.Arrange(new Box(left, top, size.Width - left - right, size.Height - top - bottom));
    }
}

/// <summary>Its children fill <see cref="Screen.Extended"/>, and so may reach beyond the canvas.</summary>
sealed class WindowEdges : Node
{
    public override float Overhang => Math.Max(-Room.X, -Room.Y);

    Box Room => World.Get<Screen>().Extended;

    protected override void ArrangeContent(Size size)
    {
        foreach (var child in ActiveChildren()) child.Arrange(Room);
    }
}
