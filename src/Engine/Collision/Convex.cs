using Jitter2.Collision;
using Jitter2.LinearMath;

namespace Tumbleway.Engine;

/// <summary>
/// A point, line, box or triangle in the world, padded all round by a radius. Every collision test is between two of these.
/// </summary>
internal readonly record struct Convex(Vector3 Origin, Vector3 A, Vector3 B, Vector3 C, float Radius, bool IsTriangle = false)
    : ISupportMappable
{
    /// <summary>Closer than this counts as touching.</summary>
    private const float Touch = 2e-3f;

    private const int MostAdvances = 16;

    public Bounds Bounds => IsTriangle
        ? Bounds.Of([Origin, Origin + A, Origin + B])
        : Bounds.Around(Origin, 2 * (Vector3.Abs(A) + Vector3.Abs(B) + Vector3.Abs(C))).Grown(Radius);

    public static Convex Sphere(Vector3 centre, float radius) => new(centre, default, default, default, radius);

    public static Convex Capsule(Vector3 centre, Vector3 halfAxis, float radius) => new(centre, halfAxis, default, default, radius);

    public static Convex Box(Vector3 centre, Vector3 half, Quaternion turn) =>
        new(centre, turn * Vector3.UnitX * half.X, turn * Vector3.UnitY * half.Y, turn * Vector3.UnitZ * half.Z, 0);

    public static Convex Triangle(Vector3 a, Vector3 b, Vector3 c) => new(a, b - a, c - a, default, 0, IsTriangle: true);

    public Convex Shifted(Vector3 offset) => this with { Origin = Origin + offset };

    /// <summary>The space between the two; negative when they overlap.</summary>
    public Gap GapTo(in Convex other)
    {
        // Measured around this shape, because far down the road world coordinates are too coarse for it.
        var (near, far) = (this with { Origin = default }, other.Shifted(-Origin));
        if (NarrowPhase.Distance(
            near, far, JQuaternion.Identity, JVector.Zero, out var mine, out var theirs, out var inwards, out var distance))
        {
            // The library leaves the points out when its first guess, the line between the centres, is right already.
            if (ToVector(mine) == ToVector(theirs))
            {
                far.SupportMap(-inwards, out var corner);
                theirs = inwards * JVector.Dot(corner, inwards);
            }
        }
        else
        {
            NarrowPhase.Collision(near, far, JQuaternion.Identity, JVector.Zero, out _, out theirs, out inwards, out var depth);
            distance = float.IsFinite(depth) ? -MathF.Abs(depth) : 0;
        }
        var away = ToVector(inwards).Normalized is var direction && direction != Vector3.Zero ? -direction : Vector3.UnitY;
        away = other.FaceAlong(away);
        return new Gap(distance - Radius - other.Radius, Origin + ToVector(theirs) + away * other.Radius, away);
    }

    /// <summary>
    /// How far this gets along a direction before it touches the other; null if it doesn't within the length. What overlaps
    /// from the start is met at 0.
    /// </summary>
    public Gap? Cast(Vector3 direction, float length, in Convex other)
    {
        var (near, far) = (this with { Origin = default }, other.Shifted(-Origin));
        var travelled = 0f;
        for (var i = 0; i < MostAdvances && travelled <= length; i++)
        {
            var gap = near.Shifted(direction * travelled).GapTo(far);
            if (gap.Distance <= Touch)
            {
                return new Gap(travelled, Origin + gap.Point, gap.Normal);
            }
            var approach = -Vector3.Dot(direction, gap.Normal);
            if (approach <= 1e-6f)
            {
                break;
            }
            travelled += (gap.Distance - Touch / 2) / approach;
        }
        return null;
    }

    public void SupportMap(in JVector direction, out JVector result)
    {
        var towards = ToVector(direction);
        var (alongA, alongB) = (Vector3.Dot(towards, A), Vector3.Dot(towards, B));
        var corner = IsTriangle
            ? (alongA <= 0 && alongB <= 0 ? Vector3.Zero : alongA > alongB ? A : B)
            : (alongA < 0 ? -A : A) + (alongB < 0 ? -B : B) + (Vector3.Dot(towards, C) < 0 ? -C : C);
        result = ToJitter(Origin + corner);
    }

    public void GetCenter(out JVector point) => point = ToJitter(IsTriangle ? Origin + (A + B) / 3 : Origin);

    private static Vector3 ToVector(in JVector vector) => new(vector.X, vector.Y, vector.Z);

    private static JVector ToJitter(Vector3 vector) => new(vector.X, vector.Y, vector.Z);

    private static Vector3 Snapped(Vector3 normal, Vector3 face) => Vector3.Dot(normal, face) switch
    {
        > 0.9999f => face,
        < -0.9999f => -face,
        _ => normal,
    };

    /// <summary>The exact normal of the face that a measured normal nearly is, so that rounding never tilts a flat road.</summary>
    private Vector3 FaceAlong(Vector3 normal) => IsTriangle
        ? Snapped(normal, Vector3.Cross(A, B).Normalized)
        : Snapped(Snapped(Snapped(normal, A.Normalized), B.Normalized), C.Normalized);
}
