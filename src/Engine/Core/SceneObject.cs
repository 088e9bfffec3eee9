using System.Numerics;
using R3;

namespace GameLib.Engine;

/// <summary>
/// A node of the scene tree: a place in space, children in order, and components that give it behaviour.
/// Once destroyed it counts as absent: see <see cref="Alive.Live{T}(T)"/>.
/// </summary>
public sealed class SceneObject
{
    private readonly List<SceneObject> children = [];
    private readonly List<Component> components = [];
    private Dictionary<Type, IDisposable>? streams;
    private Vector3 localPosition;
    private Quaternion localTurn = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Matrix4x4 toWorld = Matrix4x4.Identity;
    private bool isPlaced;
    private bool isShown = true;

    /// <summary>Makes an object below <paramref name="parent"/>, or at the root of the active scene.</summary>
    public SceneObject(string name = "", SceneObject? parent = null, bool shown = true)
    {
        World = parent?.World ?? World.Current;
        Id = World.NextObjectId();
        Name = name;
        isShown = shown;
        Scene = parent?.Scene ?? World.Scenes.Active;
        Parent = parent;
        (parent?.children ?? Scene.roots).Add(this);
        IsVisible = shown && (parent?.IsVisible ?? true);
        parent?.ChildrenChanged?.Invoke();
    }

    /// <summary>Raised when a child comes, goes, is shown or hidden, or changes its place in the order.</summary>
    public event Action? ChildrenChanged;

    /// <summary>Unique in its world and never used again.</summary>
    public int Id { get; }

    public string Name { get; set; }

    public World World { get; }

    public Scene Scene { get; private set; }

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => children;

    public IReadOnlyList<Component> Components => components;

    public bool IsAlive { get; private set; } = true;

    /// <summary>Counts the rentals from a pool, see <see cref="Rental"/>.</summary>
    public int RentalNumber { get; internal set; }

    /// <summary>The object's own switch. Hiding stops the routines and updates of everything below it.</summary>
    public bool IsShown
    {
        get => isShown;
        set
        {
            if (isShown == value || !IsAlive) return;
            isShown = value;
            RefreshVisible();
            Parent?.ChildrenChanged?.Invoke();
        }
    }

    /// <summary>Whether the object and all above it are shown.</summary>
    public bool IsVisible { get; private set; }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition == value) return;
            localPosition = value;
            Unplace();
        }
    }

    public Quaternion LocalTurn
    {
        get => localTurn;
        set
        {
            localTurn = value;
            Unplace();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale == value) return;
            localScale = value;
            Unplace();
        }
    }

    /// <summary>The turn about the view axis in degrees, counter-clockwise; setting it drops any other turn.</summary>
    public float Angle
    {
        get
        {
            var (x, y, z, w) = (localTurn.X, localTurn.Y, localTurn.Z, localTurn.W);
            return MathF.Atan2(2 * (w * z + x * y), 1 - 2 * (y * y + z * z)) * 180 / MathF.PI;
        }
        set => LocalTurn = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, value * MathF.PI / 180);
    }

    public Vector3 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = Parent == null ? value : Parent.ToLocal(value);
    }

    public ref readonly Matrix4x4 ToWorld
    {
        get
        {
            if (!isPlaced) Place();
            return ref toWorld;
        }
    }

    public Vector3 ToLocal(Vector3 worldPoint) =>
        Matrix4x4.Invert(ToWorld, out var inverse) ? Vector3.Transform(worldPoint, inverse) : Vector3.Zero;

    /// <summary>Adds a component, which wakes at once if the object is visible.</summary>
    public T Add<T>(T component) where T : Component
    {
        components.Add(component);
        component.Attach(this);
        return component;
    }

    public T Add<T>() where T : Component, new() => Add(new T());

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
        {
            if (component is T found)
                return found;
        }
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first component of a type here or below, in tree order, hidden ones included.</summary>
    public T? GetBelow<T>() where T : class
    {
        if (Get<T>() is { } own) return own;
        foreach (var child in children)
        {
            if (child.GetBelow<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Collects every component of a type here and below, in tree order, hidden ones included.</summary>
    public void GetAllBelow<T>(List<T> into) where T : class
    {
        foreach (var component in components)
        {
            if (component is T found)
                into.Add(found);
        }
        foreach (var child in children) child.GetAllBelow(into);
    }

    public T? GetAbove<T>() where T : class
    {
        for (var at = this; at != null; at = at.Parent)
        {
            if (at.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    /// <summary>The first descendant of that name in tree order, hidden ones included.</summary>
    public SceneObject? Find(string name)
    {
        foreach (var child in children)
        {
            if (child.Name == name) return child;
            if (child.Find(name) is { } found) return found;
        }
        return null;
    }

    /// <summary>Delivers a message at once to every component that receives its type, if there is any.</summary>
    public void Send<TMessage>(TMessage message)
    {
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is IReceive<TMessage> receiver)
                receiver.Receive(message);
        }
        if (streams != null && streams.TryGetValue(typeof(TMessage), out var stream))
            ((Subject<TMessage>)stream).OnNext(message);
    }

    /// <summary>The messages of one type sent to this object, as a stream that completes when it is destroyed.</summary>
    public Observable<TMessage> On<TMessage>()
    {
        if (!IsAlive) return Observable.Empty<TMessage>();
        streams ??= [];
        if (!streams.TryGetValue(typeof(TMessage), out var stream))
            streams[typeof(TMessage)] = stream = new Subject<TMessage>();
        return (Subject<TMessage>)stream;
    }

    public void SetParent(SceneObject? parent, bool keepWorldPlace = false)
    {
        if (parent == Parent || !IsAlive) return;
        for (var at = parent; at != null; at = at.Parent)
        {
            if (at == this)
                throw new InvalidOperationException($"\"{Name}\" can't be put below itself.");
        }
        var place = ToWorld;
        var before = Parent;
        (Parent?.children ?? Scene.roots).Remove(this);
        Parent = parent;
        (parent?.children ?? Scene.roots).Add(this);
        if (parent != null) MoveTo(parent.Scene);
        if (keepWorldPlace) SetWorldPlace(place);
        Unplace();
        for (var i = 0; i < components.Count; i++) components[i].OnParentChanged(keepWorldPlace);
        RefreshVisible();
        before?.ChildrenChanged?.Invoke();
        parent?.ChildrenChanged?.Invoke();
    }

    /// <summary>The object's place among its siblings; later ones are drawn above earlier ones.</summary>
    public int SiblingIndex
    {
        get => (Parent?.children ?? Scene.roots).IndexOf(this);
        set
        {
            if (!IsAlive) return;
            var siblings = Parent?.children ?? Scene.roots;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            World.Scenes.TreeVersion++;
            Parent?.ChildrenChanged?.Invoke();
        }
    }

    /// <summary>Keeps the object when scenes are replaced.</summary>
    public void KeepAcrossScenes()
    {
        if (Parent != null) SetParent(null, true);
        Scene.roots.Remove(this);
        MoveTo(World.Scenes.Kept);
        Scene.roots.Add(this);
    }

    public void Destroy()
    {
        if (!IsAlive) return;
        (Parent?.children ?? Scene.roots).Remove(this);
        DestroyTree();
        Parent?.ChildrenChanged?.Invoke();
    }

    public void DestroyChildren()
    {
        for (var i = children.Count - 1; i >= 0; i--)
        {
            if (i < children.Count)
                children[i].Destroy();
        }
    }

    public override string ToString() => $"{Name}#{Id}";

    internal void Remove(Component component) => components.Remove(component);

    private void DestroyTree()
    {
        isShown = false;
        RefreshVisible();
        IsAlive = false;
        while (children.Count > 0)
        {
            var child = children[^1];
            children.RemoveAt(children.Count - 1);
            child.DestroyTree();
        }
        while (components.Count > 0) components[^1].Destroy();
        if (streams != null)
        {
            foreach (var stream in streams.Values)
                stream.Dispose();
        }
        World.Scenes.TreeVersion++;
    }

    private void MoveTo(Scene scene)
    {
        Scene = scene;
        foreach (var child in children) child.MoveTo(scene);
    }

    private void RefreshVisible()
    {
        var visible = isShown && (Parent?.IsVisible ?? true);
        World.Scenes.TreeVersion++;
        if (visible == IsVisible) return;
        IsVisible = visible;
        for (var i = 0; i < components.Count; i++) components[i].RefreshRunning();
        // A callback may have changed the visibility back, and may add or remove children.
        for (var i = 0; i < children.Count && IsVisible == visible; i++) children[i].RefreshVisible();
    }

    private void Unplace()
    {
        if (!isPlaced) return;
        isPlaced = false;
        for (var i = 0; i < children.Count; i++) children[i].Unplace();
    }

    private void Place()
    {
        toWorld = Matrix4x4.CreateScale(localScale);
        if (!localTurn.IsIdentity) toWorld *= Matrix4x4.CreateFromQuaternion(localTurn);
        toWorld.Translation = localPosition;
        if (Parent != null) toWorld *= Parent.ToWorld;
        isPlaced = true;
    }

    private void SetWorldPlace(Matrix4x4 place)
    {
        if (Parent != null && Matrix4x4.Invert(Parent.ToWorld, out var inverse)) place *= inverse;
        if (!Matrix4x4.Decompose(place, out var scale, out var turn, out var position)) return;
        (localScale, localTurn, localPosition) = (scale, turn, position);
    }
}
