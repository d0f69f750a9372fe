namespace Tumbleway.Engine;

/// <summary>A node of the scene: a name, a pose, ordered children and the components that give it behaviour.</summary>
public sealed class SceneObject : Placement
{
    public const string CopySuffix = "(Clone)";
    public const string NoTag = "Untagged";

    // Null until there was one: most objects never have children, and many no components.
    private List<SceneObject>? children;
    private List<Component>? components;

    private bool active = true;
    private bool isInWorld;
    private bool isBeingDestroyed;

    /// <summary>Its activity has changed, and its components are still to hear of it.</summary>
    private bool owesHooks;

    /// <summary>Makes an active object in the world, at its parent's pose.</summary>
    public SceneObject(string name = "Object", SceneObject? parent = null) : this(name, parent, isInWorld: true)
    {
    }

    private SceneObject(string name, SceneObject? parent, bool isInWorld)
    {
        Name = name;
        this.isInWorld = isInWorld;
        Parent = parent;
        Siblings?.Add(this);
        IsActiveInWorld = ShouldBeActive;
    }

    public string Name { get; set; }
    public string Tag { get; set; } = NoTag;
    public Layer Layer { get; set; }
    public SceneObject? Parent { get; private set; }
    public ListView<SceneObject> Children => new(children);
    public ListView<Component> Components => new(components);

    /// <summary>False once the object is destroyed.</summary>
    public bool Exists { get; private set; } = true;

    /// <summary>Only counts on objects without a parent.</summary>
    public bool SurvivesSceneLoads { get; set; }

    /// <summary>The object's own switch. Its components' hooks run inside the call that changes it.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active != value)
            {
                active = value;
                RefreshActivity();
            }
        }
    }

    /// <summary>Whether this object and all above it are active. Never true inside a template.</summary>
    public bool IsActiveInWorld { get; private set; }

    public SceneObject Root => Parent?.Root ?? this;
    public string Path => Parent is null ? Name : $"{Parent.Path}/{Name}";

    /// <summary>The name without the suffix that copies carry.</summary>
    public string TemplateName => Name.Replace(CopySuffix, "");

    /// <summary>The place among the parent's children; too large a value means last.</summary>
    public int SiblingIndex
    {
        get => Siblings?.IndexOf(this) ?? 0;
        set
        {
            if (Siblings is { } siblings && siblings.Remove(this))
            {
                siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            }
        }
    }

    private protected override Placement? Above => Parent;

    private List<SceneObject>? Siblings => Parent is not null ? Parent.children ??= [] : isInWorld ? World.RootList : null;

    private bool ShouldBeActive => !isBeingDestroyed && active && (Parent?.IsActiveInWorld ?? isInWorld);

    /// <summary>Makes an object outside the world: nothing in it runs until it enters.</summary>
    internal static SceneObject Detached(string name) => new(name, null, isInWorld: false);

    public void SetParent(SceneObject? parent, bool keepWorldPose = true)
    {
        if (parent == Parent || !Exists)
        {
            return;
        }
        if (parent is not null && (!parent.Exists || parent.IsWithin(this)))
        {
            Log.Error($"'{Path}' can't be put under '{parent.Path}', which is destroyed or lies inside it.");
            return;
        }

        var (position, rotation, scale) = (Position, Rotation, WorldScale);
        isInWorld = Root.isInWorld;
        Siblings?.Remove(this);
        Parent = parent;
        Siblings?.Add(this);
        Invalidate();
        if (keepWorldPose)
        {
            SetPose(position, rotation);
            WorldScale = scale;
        }
        RefreshActivity();
    }

    /// <summary>Makes room now, so that taking on this many more children later allocates nothing.</summary>
    public void ExpectChildren(int count) => (children ??= new(count)).EnsureCapacity(children.Count + count);

    public bool IsWithin(SceneObject ancestor) => this == ancestor || (Parent?.IsWithin(ancestor) ?? false);

    public void SetLayerOfTree(Layer layer)
    {
        Layer = layer;
        foreach (var child in Children)
        {
            child.SetLayerOfTree(layer);
        }
    }

    /// <summary>Adds a component; <paramref name="fill"/> sets its fields before its first hook runs.</summary>
    public T Add<T>(Action<T>? fill = null) where T : Component, new()
    {
        var component = new T();
        Attach(component);
        fill?.Invoke(component);
        component.RefreshState();
        return component;
    }

    public Component Add(Type type)
    {
        var component = (Component)Activator.CreateInstance(type)!;
        Attach(component);
        component.RefreshState();
        return component;
    }

    /// <summary>The first component of a class or interface on this object.</summary>
    public T? Get<T>() where T : class
    {
        foreach (var component in Components)
        {
            if (component is T match)
            {
                return match;
            }
        }
        return null;
    }

    public T GetOrAdd<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    public T Require<T>() where T : class => Get<T>() ?? throw new InvalidOperationException($"'{Path}' has no {typeof(T).Name}.");

    /// <summary>Destroys the object and all below it at the end of the step, or of the step in which the delay ends.</summary>
    public void Destroy(float delay = 0) => Destruction.Schedule(this, delay);

    public void DestroyNow()
    {
        if (!Exists)
        {
            return;
        }
        (active, isBeingDestroyed) = (false, true);
        RefreshActivity();
        while (Children.Count > 0 || Components.Count > 0)
        {
            if (Children is [.., var last])
            {
                last.DestroyNow();
            }
            else
            {
                Components[^1].RemoveNow();
            }
        }
        Siblings?.Remove(this);
        Parent = null;
        isInWorld = false;
        Exists = false;
    }

    public override string ToString() => Path;

    /// <summary>Puts a detached tree into the world, which creates and activates its components.</summary>
    internal void EnterWorld(SceneObject? parent)
    {
        Arrive(parent);
        RefreshComponents();
    }

    /// <summary>The first half of entering: the tree can be found, but no hook has run yet.</summary>
    internal void Arrive(SceneObject? parent)
    {
        isInWorld = true;
        Parent = parent;
        Siblings?.Add(this);
        Invalidate();
        SpreadActivity();
    }

    // Hooks may add, move and destroy objects while this runs, hence the second look at each place in the lists.
    internal void RefreshComponents()
    {
        owesHooks = false;
        for (var i = 0; i < Components.Count; i++)
        {
            var component = Components[i];
            component.RefreshState();
            if (i >= Components.Count || Components[i] != component)
            {
                i = -1;
            }
        }
        for (var i = 0; i < Children.Count; i++)
        {
            var child = Children[i];
            if (child.owesHooks)
            {
                child.RefreshComponents();
            }
            if (i >= Children.Count || Children[i] != child)
            {
                i = -1;
            }
        }
    }

    /// <summary>Makes exactly the room that a copy of the original takes.</summary>
    internal void ExpectAsManyAs(SceneObject original)
    {
        components = RoomFor(original.components);
        children = RoomFor(original.children);

        static List<T>? RoomFor<T>(List<T>? originals) => originals is { Count: > 0 and var count } ? new(count) : null;
    }

    internal void Attach(Component component)
    {
        component.Owner = this;
        (components ??= new(1)).Add(component);
    }

    internal void Detach(Component component) => components?.Remove(component);

    private protected override void InvalidateBelow()
    {
        foreach (var child in Children)
        {
            child.Invalidate();
        }
    }

    private void RefreshActivity()
    {
        SpreadActivity();
        if (owesHooks)
        {
            RefreshComponents();
        }
    }

    private void SpreadActivity()
    {
        if (IsActiveInWorld == ShouldBeActive)
        {
            return;
        }
        (IsActiveInWorld, owesHooks) = (ShouldBeActive, true);
        foreach (var child in Children)
        {
            child.SpreadActivity();
        }
    }
}
