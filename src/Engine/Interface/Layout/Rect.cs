namespace Tumbleway.Engine;

/// <summary>An upright rectangle between two corners.</summary>
public readonly record struct Rect(Vector2 Min, Vector2 Max)
{
    public Vector2 Size => Max - Min;

    public float Width => Max.X - Min.X;

    public float Height => Max.Y - Min.Y;

    public Vector2 Centre => (Min + Max) / 2;

    public bool IsEmpty => !(Width > 0 && Height > 0);

    public static Rect Around(Vector2 centre, Vector2 size) => new(centre - size / 2, centre + size / 2);

    /// <summary>The point at a share of the width and height, counted from Min.</summary>
    public Vector2 At(Vector2 share) => Min + share * Size;

    /// <summary>The part between two pairs of shares.</summary>
    public Rect Part(Rect shares) => new(At(shares.Min), At(shares.Max));

    public bool Contains(Vector2 point) => point.X >= Min.X && point.X <= Max.X && point.Y >= Min.Y && point.Y <= Max.Y;

    public bool Overlaps(Rect other) => !Within(other).IsEmpty;

    public float SharedArea(Rect other) => Within(other) is { IsEmpty: false, Size: var size } ? size.X * size.Y : 0;

    /// <summary>The smallest one round both.</summary>
    public Rect With(Rect other) => new(Vector2.Min(Min, other.Min), Vector2.Max(Max, other.Max));

    public Rect Within(Rect other) => new(Vector2.Max(Min, other.Min), Vector2.Min(Max, other.Max));

    public Rect Moved(Vector2 way) => new(Min + way, Max + way);

    public Rect Grown(float margin) => new(Min - new Vector2(margin), Max + new Vector2(margin));

    /// <summary>Moves the left, top, right and bottom side inwards, with y up.</summary>
    public Rect Inset(Vector4 margins) => new(Min + new Vector2(margins.X, margins.W), Max - new Vector2(margins.Z, margins.Y));

    /// <summary>The largest rectangle of the given proportions in its middle.</summary>
    public Rect Fitting(Vector2 proportions) =>
        Around(Centre, proportions * MathF.Min(Width / proportions.X, Height / proportions.Y));

    /// <summary>From side to side of a wide window, if it reaches from side to side of the canvas. What lies beside the canvas stays there.</summary>
    public Rect AcrossWindow() => Max.X >= Canvas.Width / 2 && MathF.Abs(Min.X + Max.X) < 1
        ? new(Min with { X = MathF.Min(Min.X, -Device.SightWidth / 2) }, Max with { X = MathF.Max(Max.X, Device.SightWidth / 2) })
        : this;

    /// <summary>The upright rectangle round its transformed corners.</summary>
    public Rect Transformed(Matrix3x2 matrix)
    {
        var size = Vector2.Abs(new Vector2(matrix.M11, matrix.M12) * Width)
            + Vector2.Abs(new Vector2(matrix.M21, matrix.M22) * Height);
        return Around(Vector2.Transform(Centre, matrix), size);
    }
}
