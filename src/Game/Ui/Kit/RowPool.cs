using Engine.Ui;

namespace Orvane.UI;

/// <summary>The lines of a list. They are made when they are first needed and kept; those that are left over are switched off.</summary>
public sealed class RowPool<TRow>(Node container) where TRow : ButtonBase, new()
{
    readonly List<TRow> rows = [];

    /// <summary>The column or grid in which the lines lie.</summary>
    public Node Container => container;

    public IEnumerable<TRow> Shown => rows.Where(row => row.Active);

    /// <summary>One line for each entry.</summary>
    public void Fill<TEntry>(IReadOnlyList<TEntry> entries, Action<TRow, TEntry> show, Action<TEntry> clicked)
    {
        while (rows.Count < entries.Count) rows.Add(container.AddChild(new TRow()));
        foreach (var (i, row) in rows.Index())
        {
            row.Active = i < entries.Count;
            row.OnClick.RemoveAll();
            if (!row.Active) continue;
            var entry = entries[i];
            show(row, entry);
            row.OnClick.Add(() => clicked(entry));
        }
    }
}
