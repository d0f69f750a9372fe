namespace Tumbleway.Engine;

/// <summary>Something drawn into its object's box. Objects are drawn in the order of the hierarchy.</summary>
public abstract class Graphic : Element, ITinted
{
    public Colour Colour { get; set; } = Colour.White;

    [Shorthand]
    public float Alpha
    {
        get => Colour.A;
        set => Colour = Colour with { A = value };
    }

    /// <summary>Drawn in the tones of things that are not available.</summary>
    public bool Grey { get; set; }

    /// <summary>The pointer stops here. Controls need no such graphic: they take the pointer in their own box.</summary>
    public bool BlocksPointer { get; set; }

    /// <summary>In the order in which they change what it paints.</summary>
    internal List<MeshEffect>? Effects { get; set; }

    public abstract void Paint(Painter painter, Rect box);

    /// <summary>Paints, unseen, all that it is likely to show later.</summary>
    internal virtual void Rehearse(Painter painter, Rect box) => Paint(painter, box);
}
