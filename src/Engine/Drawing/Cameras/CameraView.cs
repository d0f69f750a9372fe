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

    /// <summary>Whether any of a box may show. That leaves out more than a ball round it does, but takes longer to tell.</summary>
    public bool Sees(in Bounds box)
    {
        var sag = new Vector2(Bend.Sag(box.HalfSize));
        var (left, right, below, above) = (0, 0, 0, 0);
        for (var corner = 0; corner < 8; corner++)
        {
            var side = new Vector3((corner & 1) * 2 - 1, (corner & 2) - 1, (corner & 4) / 2 - 1);
            var point = box.Centre + box.HalfSize * side;
            var local = ToLocal(point + Bend.OffsetAt(point - Eye));
            var limit = Lens.SpreadAt(local.Z) + sag;
            left += local.X < -limit.X ? 1 : 0;
            right += local.X > limit.X ? 1 : 0;
            below += local.Y < -limit.Y ? 1 : 0;
            above += local.Y > limit.Y ? 1 : 0;
        }

        return left < 8 && right < 8 && below < 8 && above < 8;
    }

    public bool SeesStraight(Vector3 centre, float radius) => Lens.Holds(ToLocal(centre), radius);
}
