/*
 * Adds directions, projections and eased movement to the standard vectors. Much of it rests on
 * Normalized, which yields zero rather than NaN for a vector without length, so Along and OnPlane
 * also take a zero direction.
 */
namespace Tumbleway.Engine;

/// <summary>What the game needs of vectors beyond the standard library.</summary>
public static class Vectors
{
    /// <summary>
    /// Compared with squared lengths, so vectors up to 0.00001 long count as having no direction.
    /// </summary>
    private const float TinySquared = 1e-10f;

    extension(Vector3 vector)
    {
        /// <summary>Of length 1, or zero when the vector has no direction.</summary>
        public Vector3 Normalized => vector.LengthSquared() > TinySquared ? Vector3.Normalize(vector) : Vector3.Zero;

        /// <summary>Without its height.</summary>
        public Vector3 Flat => vector with { Y = 0 };

        public Vector2 XY => new(vector.X, vector.Y);

        // The direction may have any length: (3, 4, 0) along (0, 2, 0) is (0, 4, 0), which leaves
        // (3, 0, 0) for OnPlane.
        public Vector3 Along(Vector3 direction) => direction.Normalized * Vector3.Dot(vector, direction.Normalized);

        public Vector3 OnPlane(Vector3 normal) => vector - vector.Along(normal);

        public Vector3 LimitedTo(float length) => vector.LengthSquared() > length * length ? vector.Normalized * length : vector;
    }

    extension(Vector2 vector)
    {
        public Vector2 Normalized => vector.LengthSquared() > TinySquared ? Vector2.Normalize(vector) : Vector2.Zero;
    }

    /// <summary>Blends with the share held within 0 to 1; <c>Vector3.Lerp</c> doesn't hold it.</summary>
    public static Vector3 Blend(Vector3 from, Vector3 to, float share) => Vector3.Lerp(from, to, Maths.Clamp01(share));

    /// <summary>
    /// Returns the target itself once it is within reach, so a step never overshoots.
    /// </summary>
    public static Vector3 MoveTowards(Vector3 from, Vector3 to, float maxDistance) =>
        Vector3.Distance(from, to) <= maxDistance ? to : from + (to - from).Normalized * maxDistance;

    /// <summary>Degrees, 0 to 180.</summary>
    public static float Angle(Vector3 a, Vector3 b) =>
        MathF.Atan2(Vector3.Cross(a, b).Length(), Vector3.Dot(a, b)) * Maths.RadiansToDegrees;

    /// <summary>
    /// Each axis is damped by itself. The caller must keep the velocity and pass it in again at the
    /// next step.
    /// </summary>
    public static Vector3 SmoothDamp(Vector3 value, Vector3 target, ref Vector3 velocity, float smoothTime, float seconds) => new(
        Maths.SmoothDamp(value.X, target.X, ref velocity.X, smoothTime, seconds),
        Maths.SmoothDamp(value.Y, target.Y, ref velocity.Y, smoothTime, seconds),
        Maths.SmoothDamp(value.Z, target.Z, ref velocity.Z, smoothTime, seconds));
}
