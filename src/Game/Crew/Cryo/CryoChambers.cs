using Engine.Audio;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;

namespace Orvane.CryoChambers;

/// <summary>The row of pods behind the table's edge. It only shows the roster, and is built anew for every visit.</summary>
public sealed class CryoChambers : Component
{
    /// <summary>Above the scenery, and below the monitors.</summary>
    const int Order = 0;

    const float StepSeconds = .55f, SmokeHeight = -62;

    readonly FieldNode containerCryDoors = new("pods");
    readonly ParticleEmitter cryoSmoke = new("cryo/smoke");

    /// <summary>From left to right.</summary>
    public List<CryoDoor> CryoDoors { get; } = [];

    /// <summary>The one that is in the middle at first: the last of the empty ones.</summary>
    public CryoDoor? DefaultCryoDoor { get; private set; }

    /// <summary>A pod has come to the middle, and opens.</summary>
    public Signal<CryoDoor> Arrived { get; } = new();

    public static CryoChambers CreateIn(Node container)
    {
        var canvas = new Canvas("Cryo Chambers") { OwnOrder = true, Order = Order, Active = false };
        var room = canvas.Add(new CryoChambers());
        canvas.AddChild(room.containerCryDoors);
        canvas.AddChild(room.cryoSmoke.At(0, SmokeHeight, 0, 0));
        canvas.AddChild(new FieldNode()).AddChild(new PictureNode(PictureLibrary.Shipped.Need("room/table-edge").Without("clutter")))
            .At(0, -Screen.Height / 2);
        container.AddChild(canvas);
        return room;
    }

    /// <summary>An empty pod for everybody who sits at the table, and one even if nobody does; then those who sleep.</summary>
    public void Setup(int seated, IEnumerable<Character> sleepers)
    {
        var empty = Math.Max(1, seated);
        foreach (var (index, sleeper) in new Character?[empty].Concat(sleepers).Index())
        {
            var pod = containerCryDoors.AddChild(new CryoDoor(OnArrived));
            pod.Setup(index - (empty - 1), sleeper);
            CryoDoors.Add(pod);
        }
        DefaultCryoDoor = CryoDoors[empty - 1];
    }

    /// <summary>The people leave the table, so that the pods can be seen.</summary>
    public void Show()
    {
        (Owner.Active, CharacterUI.Instance.Table.Active) = (true, false);
        ScenarioManager.Instance.BackdropLift = FieldLayout.BackdropLift;
    }

    public void Reset()
    {
        foreach (var pod in CryoDoors) pod.Destroy();
        CryoDoors.Clear();
        DefaultCryoDoor = null;
        (Owner.Active, CharacterUI.Instance.Table.Active) = (false, true);
        ScenarioManager.Instance.BackdropLift = 0;
    }

    /// <summary>Slides the whole row by that many pods to the right.</summary>
    public IEnumerator<Wait> Move(int steps)
    {
        World.Get<Sounds>().Play("Interface Cryo");
        cryoSmoke.Stop();
        foreach (var pod in CryoDoors) pod.Move(steps);
        yield return Wait.Seconds(StepSeconds);
        yield return Wait.Frame;
    }

    void OnArrived(CryoDoor pod)
    {
        cryoSmoke.Play();
        Arrived.Raise(pod);
    }
}
