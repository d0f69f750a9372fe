using System.Diagnostics;

namespace Tumbleway.Game;

/// <summary>Curve, plane, projection and aiming routines of the road and its runners. Angles are in degrees.</summary>
public static class MathUtils
{
    private const double NearlyZero = 1e-6;
    private const float SameRotationDot = 0.999999f;

    public static Quaternion QuaternionFromMatrix(Matrix4x4 m) =>
        Rotations.Look(Vector3.TransformNormal(Vector3.UnitZ, m), Vector3.TransformNormal(Vector3.UnitY, m));

    /// <summary>Only a rough guess: the point halfway between the two starts.</summary>
    public static Vector3 LineIntersection(Vector3 a1, Vector3 a2, Vector3 b1, Vector3 b2) => Lerp(a1, b1, 0.5f);

    public static Vector3 BezierInterpolation(Vector3 p0, Vector3 p1, Vector3 p2, float t) => BezierPoint([p0, p1, p2], t);

    public static Vector3 BezierDeCasteljau(Vector3 p0, Vector3 tangentP0, Vector3 tangentP1, Vector3 p1, float t) =>
        BezierPoint([p0, tangentP0, tangentP1, p1], float.IsNaN(t) ? 0 : Maths.Clamp01(t));

    /// <summary>The point of the Bezier curve of any degree with these control points; t is not clamped.</summary>
    public static Vector3 BezierPoint(ReadOnlySpan<Vector3> controls, float t)
    {
        const int mostOnStack = 32;
        var points = controls.Length <= mostOnStack ? stackalloc Vector3[controls.Length] : new Vector3[controls.Length];
        controls.CopyTo(points);
        for (var left = points.Length - 1; left > 0; left--)
        {
            for (var i = 0; i < left; i++)
            {
                points[i] = Vector3.Lerp(points[i], points[i + 1], t);
            }
        }

        return points[0];
    }

    /// <summary>The Catmull-Rom curve between p1 and p2.</summary>
    public static Vector3 CubicInterpolation(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float x) =>
        CubicHermitSpline(p1, (p2 - p0) / 2, p2, (p3 - p1) / 2, x);

    public static Vector3 CubicHermitSpline(Vector3 p0, Vector3 m0, Vector3 p1, Vector3 m1, float t)
    {
        var (square, cube) = (t * t, t * t * t);
        return (2 * cube - 3 * square + 1) * p0 + (cube - 2 * square + t) * m0 + (3 * square - 2 * cube) * p1 + (cube - square) * m1;
    }

    /// <summary>Signed, in units of the normal's length.</summary>
    public static float PointPlaneDistance(Vector3 point, Vector3 planeNormal, Vector3 planePoint) =>
        Vector3.Dot(planeNormal, point - planePoint);

    public static Vector3 PointPlaneProjection(Vector3 point, Vector3 planeNormal, Vector3 planePoint) =>
        point - planeNormal * PointPlaneDistance(point, planeNormal, planePoint);

    public static Vector4 PlaneEquation(Vector3 planeNormal, Vector3 planePoint) =>
        new(planeNormal, -Vector3.Dot(planeNormal, planePoint));

    /// <summary>For a plane with a unit normal; apply it with <see cref="Vector3.Transform(Vector3, Matrix4x4)"/>.</summary>
    public static Matrix4x4 CalculateReflectionMatrix(Vector4 plane) => Matrix4x4.CreateReflection(new Plane(plane));

    /// <param name="t">Where the foot lies along the line, not clamped: 0 at A, 1 at B.</param>
    public static Vector3 ProjectPointToLineSegment(Vector3 A, Vector3 B, Vector3 p, out float t)
    {
        t = ProjectPointToLineSegmentAndReturnT(A, B, p);
        return Lerp(A, B, Maths.Clamp01(t));
    }

    /// <summary>0 for a segment without length.</summary>
    public static float ProjectPointToLineSegmentAndReturnT(Vector3 A, Vector3 B, Vector3 p) =>
        (B - A).LengthSquared() > 0 ? Vector3.Dot(B - A, p - A) / (B - A).LengthSquared() : 0;

    public static Vector3 ProjectPointToLineSegmentWithoutClamping(Vector3 A, Vector3 B, Vector3 p) =>
        Lerp(A, B, ProjectPointToLineSegmentAndReturnT(A, B, p));

    public static Vector3 ProjectPointToLineSegmentIgnoringY(Vector3 A, Vector3 B, Vector3 p, out float t)
    {
        t = ProjectPointToLineSegmentIgnoringYAndReturnT(A, B, p);
        return Lerp(A, B, Maths.Clamp01(t));
    }

    public static float ProjectPointToLineSegmentIgnoringYAndReturnT(Vector3 A, Vector3 B, Vector3 p) =>
        ProjectPointToLineSegmentAndReturnT(A.Flat, B.Flat, p.Flat);

    public static Vector3 ProjectPointToLineSegmentIgnoringYWithoutClamping(Vector3 A, Vector3 B, Vector3 p) =>
        Lerp(A, B, ProjectPointToLineSegmentIgnoringYAndReturnT(A, B, p));

    public static float AngleSigned(Vector3 a, Vector3 b, Vector3 n) =>
        MathF.Atan2(Vector3.Dot(n, Vector3.Cross(a, b)), Vector3.Dot(a, b)) * Maths.RadiansToDegrees;

    /// <summary>The run (x) and rise (y) of a slope.</summary>
    public static Vector2 Slope(float angle, float length) =>
        new Vector2(float.CosPi(angle / 180), float.SinPi(angle / 180)) * length;

    public static float SqrMagnitude(float dx, float dy) => dx * dx + dy * dy;

    public static float GetMaxComponent(Vector3 v) => MathF.Max(v.X, MathF.Max(v.Y, v.Z));

    public static Bounds NewBounds(Vector3 center, Vector3 size) => Bounds.Around(center, Vector3.Abs(size));

    /// <summary>Where a shot must be aimed to meet a target that keeps its velocity; false and zero when it never can.</summary>
    public static bool CalculateIntersection(
        Vector3 srcPos, Vector3 targetPos, Vector3 targetVelocity, float firingSpeed, out Vector3 shootAtPosition)
    {
        var way = targetPos - srcPos;
        var (first, second) = SolveQuadratic(
            targetVelocity.LengthSquared() - firingSpeed * firingSpeed,
            2 * Vector3.Dot(targetVelocity, way),
            way.LengthSquared()) ?? (0, 0);
        var (earlier, later) = (MathF.Min(first, second), MathF.Max(first, second));
        var time = earlier >= 0 ? earlier : later;
        shootAtPosition = time > 0 ? targetPos + targetVelocity * time : Vector3.Zero;
        return time > 0;
    }

    public static bool CalculateIntersection(
        Vector2 srcPos, Vector2 targetPos, Vector2 targetVelocity, float firingSpeed, out Vector2 shootAtPosition)
    {
        var meets = CalculateIntersection(
            new Vector3(srcPos, 0), new Vector3(targetPos, 0), new Vector3(targetVelocity, 0), firingSpeed, out var point);
        shootAtPosition = point.XY;
        return meets;
    }

    /// <summary>The roots of a t² + b t + c, or null when there are none.</summary>
    public static (float First, float Second)? SolveQuadratic(float a, float b, float c)
    {
        if (Math.Abs(a) >= NearlyZero)
        {
            var root = MathF.Sqrt(b * b - 4 * a * c);
            return float.IsNaN(root) ? null : ((-b - root) / (2 * a), (root - b) / (2 * a));
        }

        if (Math.Abs(b) >= NearlyZero)
        {
            return (-c / b, -c / b);
        }

        return Math.Abs(c) < NearlyZero ? (0, 0) : null;
    }

    public static Quaternion RotateTowards(Quaternion from, Quaternion to, float maxDegreesDelta)
    {
        var dot = Quaternion.Dot(from, to);
        if (maxDegreesDelta == 0 || dot > SameRotationDot)
        {
            return from;
        }

        if (MathF.Abs(dot) > SameRotationDot)
        {
            return to;
        }

        var angle = 2 * MathF.Acos(MathF.Abs(dot)) * Maths.RadiansToDegrees;
        return Quaternion.Slerp(from, to, MathF.Min(maxDegreesDelta / angle, 1));
    }

    /// <param name="deltaTime">The time of this step when not given. While time stands still, so does the value.</param>
    public static float SmoothDamp(
        float current, float target, ref float currentVelocity, float smoothTime,
        float maxSpeed = float.PositiveInfinity, float? deltaTime = null)
    {
        var seconds = deltaTime ?? Clock.Delta;
        if (seconds <= 0)
        {
            return current;
        }

        var reachable = float.IsFinite(maxSpeed) ? Maths.MoveTowards(current, target, maxSpeed * smoothTime) : target;
        return Maths.SmoothDamp(current, reachable, ref currentVelocity, smoothTime, seconds);
    }

    public static float Lerp(float from, float to, float t) => from + (to - from) * t;

    public static Vector2 Lerp(Vector2 from, Vector2 to, float t) => from + (to - from) * t;

    public static Vector3 Lerp(Vector3 from, Vector3 to, float t) => from + (to - from) * t;

    /// <summary>In 8-bit channels, which wrap round when t leaves 0 to 1.</summary>
    public static Colour Lerp(Colour a, Colour b, float t)
    {
        var (from, to) = (a.ToBytes(), b.ToBytes());
        return Colour.FromBytes(Channel(from.R, to.R), Channel(from.G, to.G), Channel(from.B, to.B), Channel(from.A, to.A));

        byte Channel(byte start, byte end) => (byte)(int)Lerp(start, end, t);
    }

    public static Colour SmoothStep(Colour from, Colour to, float t) => Colour.Blend(from, to, Maths.SmoothStep(0, 1, t));

    public static int RandomSign() => Chance.Happens(0.5f) ? -1 : 1;

    public static Vector3 InsideUnitHemisphere() => InsideUnitHemisphere(Vector3.UnitY);

    /// <summary>A point in two lobes, one along the axis and one against it.</summary>
    public static Vector3 InsideUnitHemisphere(Vector3 up)
    {
        var point = Chance.InsideSphere();
        return point.Normalized * MathF.Abs(Vector3.Dot(up, point));
    }

    /// <summary>The numbers from min up to, but not including, max in a random order.</summary>
    public static int[] RandomArrayInRange(int min, int max)
    {
        var values = Enumerable.Range(min, max - min).ToArray();
        for (var swaps = Chance.Range(2 * values.Length, 3 * values.Length); swaps > 0; swaps--)
        {
            var (i, j) = (Chance.Range(0, values.Length), Chance.Range(0, values.Length));
            (values[i], values[j]) = (values[j], values[i]);
        }

        return values;
    }

    /// <summary>1 / √x to about two parts in a thousand.</summary>
    public static float InvSqrt(float x)
    {
        const int firstGuess = 0x5F3759DF;
        var y = BitConverter.Int32BitsToSingle(firstGuess - (BitConverter.SingleToInt32Bits(x) >> 1));
        return y * (1.5f - 0.5f * x * y * y);
    }

    public static void BenchmarkInvSqrt()
    {
        Log.Info($"Slow time: {SecondsFor(x => 1 / MathF.Sqrt(x))} Fast time: {SecondsFor(InvSqrt)}");

        static double SecondsFor(Func<float, float> inverseRoot)
        {
            const int rounds = 100_000;
            var (start, sum) = (Stopwatch.GetTimestamp(), 10f);
            for (var i = 0; i < rounds; i++)
            {
                sum += inverseRoot(sum);
            }

            return Stopwatch.GetElapsedTime(start).TotalSeconds;
        }
    }
}
