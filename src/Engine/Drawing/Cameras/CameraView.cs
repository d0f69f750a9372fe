namespace Tumbleway.Engine;

/// <summary>What a camera sees at one moment: where it stands, how it projects and how the world bends ahead of it.</summary>
internal readonly struct CameraView
{
    public CameraView(Vector3 eye, Quaternion rotation, Lens lens, Bend bend)
    {
        Eye = eye;
        Right = Vector3.Transform(Vector3.UnitX, rotation);
        Up = Vector3.Transform(Vector3.UnitY, rotation);
        Forward = Vector3.Transform(Vector3.UnitZ, rotation);
        Lens = lens;
        Bend = bend;
    }

    public Vector3 Eye { get; }

    public Vector3 Right { get; }

    public Vector3 Up { get; }

    public Vector3 Forward { get; }

    public Lens Lens { get; }

    public Bend Bend { get; }

    /// <summary>
    /// From an offset to the eye, in our left-handed world, to the graphics library's clip space: the one place where the two meet.
    /// </summary>
    public Matrix4x4 ViewProjection => new Matrix4x4(
        Right.X, Up.X, Forward.X, 0,
        Right.Y, Up.Y, Forward.Y, 0,
        Right.Z, Up.Z, Forward.Z, 0,
        0, 0, 0, 1) * Lens.Projection;

    public Vector3 ToLocal(Vector3 point)
    {
        var offset = point - Eye;
        return new(Vector3.Dot(offset, Right), Vector3.Dot(offset, Up), Vector3.Dot(offset, Forward));
    }

    public Vector3 ToWorld(Vector3 local) => Eye + Right * local.X + Up * local.Y + Forward * local.Z;

    /// <summary>Whether any of a ball may show, once it is bent with the world.</summary>
    public bool Sees(Vector3 centre, float radius) =>
        SeesStraight(centre + Bend.OffsetAt(centre - Eye), radius + Bend.Stretch(centre - Eye, radius));

    public bool SeesStraight(Vector3 centre, float radius) => Lens.Holds(ToLocal(centre), radius);
}
