using System.Numerics;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;

/// <summary>
/// Pages beside each other, one of them in view. The wheel, a drag and code turn them; it always comes to rest on a
/// whole page. Without pages there is nothing to turn.
/// </summary>
public sealed class ScrollSnapUI : Node, IDrag
{
    const float TurnSeconds = .2f;

    readonly Node sheet = new();

    /// <summary>The number of pages that can be turned to; 0 for all.</summary>
    int limit;

    public ScrollSnapUI()
    {
        Clips = Touchable = true;
        AddChild(sheet);
        CurrentPage = new ObservedValue<int>(0, wanted => Math.Clamp(wanted, 0, Math.Max(0, Pages - 1)));
        CurrentPage.Changed.Add(_ => ComeToRest());
        Add(new Wheel());
    }

    /// <summary>Counted from 0; a page that isn't there becomes the nearest one.</summary>
    public ObservedValue<int> CurrentPage { get; }

    public int Pages => limit > 0 ? Math.Min(limit, sheet.Children.Count) : sheet.Children.Count;

    Vector3 Rest => new(-CurrentPage.Value * Size.Width, 0, 0);

    /// <summary>Shows the first page, and lets that many be turned to; below 1, as many as there are elements.</summary>
    public void Setup(int lenght)
    {
        limit = lenght;
        CurrentPage.Value = 0;
        Relayout();
    }

    public void ChangePage(int page) => CurrentPage.Value = page;

    public void AddElement(Node page)
    {
        sheet.AddChild(page);
        Setup(0);
    }

    public void ResetElements()
    {
        sheet.DestroyChildren();
        CurrentPage.Value = 0;
    }

    public void NextItem() => CurrentPage.Value++;
    public void PrevItem() => CurrentPage.Value--;

    public void OnBeginDrag(PointerData? data) => Tweens.Stop(sheet);
    public void OnDrag(PointerData? data) => sheet.Position += new Vector3(data?.Moved.X ?? 0, 0, 0);

    public void OnEndDrag(PointerData? data)
    {
        CurrentPage.Value = (int)MathF.Round(-sheet.Position.X / Size.Width);
        ComeToRest();
    }

    protected override void ArrangeContent(Size size)
    {
        sheet.Arrange(new Box(0, 0, size.Width * Pages, size.Height));
        foreach (var (place, page) in sheet.Nodes.Index()) page.Arrange(new Box(place * size.Width, 0, size.Width, size.Height));
        if (!Tweens.AnyRunning(sheet)) sheet.Position = Rest;
    }

    void ComeToRest()
    {
        if (ActiveInTree) sheet.MoveTo(Rest, TurnSeconds).Eased(Eases.OutSine);
        else Relayout();
    }

    /// <summary>Listens while the pointer is anywhere on the window that holds the pages.</summary>
    sealed class Wheel : Component
    {
        protected override void OnFrame()
        {
            var pages = (ScrollSnapUI)Owner;
            var steps = World.Get<Input>().Wheel;
            if (steps == 0 || !pages.InteractableInTree || !World.Get<Pointer>().IsOver(pages.Canvas ?? (Node)pages)) return;
            if (steps > 0) pages.NextItem();
            else pages.PrevItem();
        }
    }
}
