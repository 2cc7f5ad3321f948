using System.Numerics;

namespace Engine.Scene;

/// <summary>
/// Anything that stands in the game's scene: a place in the tree, a place in space, and components.
/// A new object stands outside the scene until it is added to something that is in it, so that a whole tree
/// can be put together first and then comes to life inside one call.
/// </summary>
public class SceneObject(string name = "")
{
    // Replaced, never changed: whoever walks through them may create and destroy on the way.
    SceneObject[] children = [];
    Component[] components = [];
    bool isRoot;

    public World World { get; } = World.Current;
    public string Name { get; set; } = name;
    public string Tag { get; set; } = "";
    public int Layer { get; set; }

    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => children;
    public IReadOnlyList<Component> Components => components;

    /// <summary>False from the moment of destruction; plain values can still be read then.</summary>
    public bool Alive { get; private set; } = true;

    public Vector3 Position { get; set; }
    /// <summary>Degrees around the three axes.</summary>
    public Vector3 Rotation { get; set; }
    public Vector3 Scale { get; set; } = Vector3.One;

    /// <summary>The turn of a flat thing, in degrees.</summary>
    public float Angle { get => Rotation.Z; set => Rotation = Rotation with { Z = value }; }

    public Matrix4x4 Placement => Rotation == Vector3.Zero
        ? Matrix4x4.CreateScale(Scale) with { Translation = Position }
        : Matrix4x4.CreateScale(Scale) * Matrix4x4.CreateFromQuaternion(Turn) * Matrix4x4.CreateTranslation(Position);

    public Matrix4x4 WorldPlacement
    {
        get => Parent == null ? Placement : Placement * Parent.WorldPlacement;
        set
        {
            if (Matrix4x4.Decompose(value * FromWorld, out var scale, out var turn, out var position))
                (Position, Rotation, Scale) = (position, Degrees(Matrix4x4.CreateFromQuaternion(turn)), scale);
        }
    }

    public Vector3 WorldPosition
    {
        get => WorldPlacement.Translation;
        set => Position = Vector3.Transform(value, FromWorld);
    }

    /// <summary>The object's own switch; <see cref="ActiveInTree"/> tells whether all above it are on, too.</summary>
    public bool Active
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Refresh();
            Parent?.OnChildrenChanged();
        }
    } = true;

    public bool ActiveInTree { get; private set; }

    /// <summary>Leads from places in the world to those in the parent.</summary>
    Matrix4x4 FromWorld => Parent != null && Matrix4x4.Invert(Parent.WorldPlacement, out var back) ? back : Matrix4x4.Identity;

    Quaternion Turn
    {
        get
        {
            const float radians = MathF.PI / 180;
            return Quaternion.CreateFromYawPitchRoll(Rotation.Y * radians, Rotation.X * radians, Rotation.Z * radians);
        }
    }

    static Vector3 Degrees(Matrix4x4 turn) =>
        new Vector3(MathF.Asin(Math.Clamp(-turn.M32, -1, 1)), MathF.Atan2(turn.M31, turn.M33),
            MathF.Atan2(turn.M12, turn.M22)) * (180 / MathF.PI);

    /// <summary>An object that needs nobody above it to be in the scene.</summary>
    internal static SceneObject CreateRoot(string name)
    {
        var top = new SceneObject(name) { isRoot = true };
        top.Refresh();
        return top;
    }

    // ---------------------------------------------------------------- tree

    public T AddChild<T>(T child) where T : SceneObject
    {
        child.MoveTo(this);
        return child;
    }

    /// <summary>
    /// Puts the object under another parent, or with none out of the scene.
    /// Its local place stays unless the place in the world is kept.
    /// </summary>
    public void MoveTo(SceneObject? parent, bool keepWorldPlace = false, int at = -1)
    {
        if (!Alive || parent is { Alive: false })
            throw new InvalidOperationException($"\"{Name}\" or its new parent \"{parent?.Name}\" is destroyed.");
        for (var above = parent; above != null; above = above.Parent)
            if (above == this) throw new InvalidOperationException($"\"{Name}\" can't stand below itself.");
        var place = keepWorldPlace ? WorldPlacement : default;
        var former = Parent;
        former?.RemoveChild(this);
        Parent = parent;
        if (parent != null)
        {
            if (at < 0 || at > parent.children.Length) at = parent.children.Length;
            parent.children = [.. parent.children[..at], this, .. parent.children[at..]];
        }
        if (keepWorldPlace) WorldPlacement = place;
        if (former != parent) former?.OnChildrenChanged();
        parent?.OnChildrenChanged();
        Refresh();
    }

    /// <summary>The object at a path of names below this one, such as "Anim/Floating".</summary>
    public SceneObject? Find(string path)
    {
        var found = this;
        foreach (var step in path.Split('/'))
        {
            found = Array.Find(found.children, child => child.Name == step);
            if (found == null) return null;
        }
        return found;
    }

    /// <summary>The object at a path below this one, or else below its parent: how authored components name their neighbours.</summary>
    public SceneObject? FindNear(string path) => Find(path) ?? Parent?.Find(path);

    /// <summary>Gone at once for everybody who looks; the last hooks come at the end of the frame.</summary>
    public void Destroy()
    {
        if (!Alive) return;
        Parent?.RemoveChild(this);
        Parent?.OnChildrenChanged();
        MarkDestroyed();
    }

    public void DestroyChildren()
    {
        foreach (var child in children) child.Destroy();
    }

    /// <summary>
    /// Loosens everything in a scene that has been left. Whoever still remembers one of its objects, such as the button that was
    /// pressed last, would otherwise keep all of them, with the pixels they hold.
    /// </summary>
    internal void TakeApart()
    {
        foreach (var child in children) child.TakeApart();
        (Parent, children) = (null, []);
    }

    /// <summary>A child came, went, or was switched on or off.</summary>
    protected virtual void OnChildrenChanged() { }

    void RemoveChild(SceneObject child) => children = Array.FindAll(children, other => other != child);

    void MarkDestroyed()
    {
        Alive = false;
        ActiveInTree = false;
        foreach (var component in components) component.MarkDestroyed();
        foreach (var child in children) child.MarkDestroyed();
    }

    /// <summary>
    /// Switches this object and all below it on or off in step with the tree:
    /// all of them, before the first hook meets another one.
    /// </summary>
    void Refresh()
    {
        var switched = new List<SceneObject>();
        FollowTree(switched);
        foreach (var item in switched)
            foreach (var component in item.components)
            {
                if (!item.ActiveInTree) component.StopSequences();
                component.Refresh();
            }
    }

    void FollowTree(List<SceneObject> switched)
    {
        var now = Alive && Active && (Parent?.ActiveInTree ?? isRoot);
        if (now == ActiveInTree) return;
        ActiveInTree = now;
        switched.Add(this);
        foreach (var child in children) child.FollowTree(switched);
    }

    // ---------------------------------------------------------------- components

    public T Add<T>() where T : Component, new() => Add(new T());

    public T Add<T>(T component) where T : Component
    {
        components = [.. components, component];
        component.Attach(this);
        return component;
    }

    internal void RemoveComponent(Component component) => components = Array.FindAll(components, other => other != component);

    /// <summary>The first component of that kind, or the object itself if it is one.</summary>
    public T? Get<T>() where T : class
    {
        if (this is T self) return self;
        foreach (var component in components)
            if (component is T found) return found;
        return null;
    }

    public IEnumerable<T> GetAll<T>() where T : class
    {
        foreach (var component in components)
            if (component.Alive && component is T found) yield return found;
    }

    /// <summary>The first of that kind here or below, depth first.</summary>
    public T? GetBelow<T>(bool inactiveToo = false) where T : class => GetAllBelow<T>(inactiveToo).FirstOrDefault();

    public IEnumerable<T> GetAllBelow<T>(bool inactiveToo = false) where T : class
    {
        if (!Alive || (!Active && !inactiveToo)) yield break;
        if (this is T self) yield return self;
        foreach (var found in GetAll<T>()) yield return found;
        foreach (var child in children)
            foreach (var found in child.GetAllBelow<T>(inactiveToo)) yield return found;
    }

    /// <summary>The nearest of that kind here or above.</summary>
    public T? GetAbove<T>() where T : class => Get<T>() ?? Parent?.GetAbove<T>();

    public override string ToString() => $"{GetType().Name} \"{Name}\"";
}
