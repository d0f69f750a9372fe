namespace Tumbleway.Engine;

/// <summary>The body of an object for probes, movers and contacts. It follows the object's pose and scale.</summary>
public abstract class Shape : Component
{
    /// <summary>A trigger stops nobody; it reports contacts.</summary>
    public bool IsTrigger { get; set; }

    /// <summary>Whether the shape looks for contacts. Of two shapes that meet, one must sense and one must be a trigger.</summary>
    [Authored]
    public bool Senses
    {
        get;
        set
        {
            field = value;
            if (IsLive)
            {
                Contacts.Refresh(this);
            }
        }
    }

    /// <summary>In the world.</summary>
    public abstract Bounds Bounds { get; }

    /// <summary>The place in <see cref="ShapeSpace"/>, or -1.</summary>
    internal int Place { get; set; } = -1;

    internal bool IsStale { get; set; }

    private Action NoteMove => field ??= Changed;

    /// <summary>Adds the convex parts that may reach into the region.</summary>
    internal abstract void Collect(in Bounds region, List<Part> parts);

    /// <summary>A ray that starts inside a shape, or comes at a triangle from behind, doesn't hit it.</summary>
    internal abstract Gap? CastRay(Ray ray, float length);

    protected override void Activated()
    {
        Owner.Moved += NoteMove;
        ShapeSpace.Add(this);
        Contacts.Refresh(this);
    }

    protected override void Deactivated()
    {
        Owner.Moved -= NoteMove;
        ShapeSpace.Remove(this);
        Contacts.Refresh(this);
    }

    private protected void Changed() => ShapeSpace.MarkStale(this);

    private protected void Change<T>(ref T measure, T value)
    {
        measure = value;
        Changed();
    }
}
