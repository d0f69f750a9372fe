namespace Tumbleway.Engine;

/// <summary>Rotations in the left-handed world. Euler angles are degrees and turn about z, then x, then y.</summary>
public static class Rotations
{
    extension(Quaternion)
    {
        /// <summary>Turns the vector.</summary>
        public static Vector3 operator *(Quaternion rotation, Vector3 vector) =>
            Vector3.Transform(vector, rotation == default ? Quaternion.Identity : rotation);
    }

    /// <summary>Of length 1; a zero quaternion is read as no rotation.</summary>
    public static Quaternion Normalized(Quaternion rotation) =>
        rotation.LengthSquared() > 1e-12f ? Quaternion.Normalize(rotation) : Quaternion.Identity;

    public static Quaternion FromEuler(float x, float y, float z) =>
        Quaternion.CreateFromYawPitchRoll(y * Maths.DegreesToRadians, x * Maths.DegreesToRadians, z * Maths.DegreesToRadians);

    public static Quaternion FromEuler(Vector3 degrees) => FromEuler(degrees.X, degrees.Y, degrees.Z);

    /// <summary>Each angle in 0 to 360.</summary>
    public static Vector3 ToEuler(Quaternion rotation)
    {
        var axes = Matrix4x4.CreateFromQuaternion(Normalized(rotation));
        var level = MathF.Sqrt(axes.M31 * axes.M31 + axes.M33 * axes.M33);
        var looksStraightUpOrDown = level < 1e-4f;
        var pitch = MathF.Atan2(-axes.M32, level);
        var yaw = looksStraightUpOrDown ? MathF.Atan2(-axes.M13, axes.M11) : MathF.Atan2(axes.M31, axes.M33);
        var roll = looksStraightUpOrDown ? 0 : MathF.Atan2(axes.M12, axes.M22);
        return new Vector3(InFullCircle(pitch), InFullCircle(yaw), InFullCircle(roll));
    }

    public static Quaternion AroundAxis(Vector3 axis, float degrees) =>
        Normalized(Quaternion.CreateFromAxisAngle(axis.Normalized, degrees * Maths.DegreesToRadians));

    /// <summary>The rotation whose z axis points along <paramref name="forward"/>.</summary>
    public static Quaternion Look(Vector3 forward, Vector3? up = null)
    {
        var z = forward.Normalized;
        var x = Vector3.Cross(up ?? Vector3.UnitY, z).Normalized;
        if (x == Vector3.Zero)
        {
            return FromTo(Vector3.UnitZ, z);
        }
        var y = Vector3.Cross(z, x);
        return Quaternion.CreateFromRotationMatrix(new Matrix4x4(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1));
    }

    /// <summary>The shortest rotation that turns one direction into another.</summary>
    public static Quaternion FromTo(Vector3 from, Vector3 to)
    {
        var (a, b) = (from.Normalized, to.Normalized);
        var cosine = Vector3.Dot(a, b);
        if (cosine > -0.999999f)
        {
            return Normalized(new Quaternion(Vector3.Cross(a, b), 1 + cosine));
        }
        return AroundAxis(MathF.Abs(a.Y) < 0.9f ? Vector3.UnitY.OnPlane(a) : Vector3.UnitX.OnPlane(a), 180);
    }

    /// <summary>Blends at an even speed, with the share held within 0 to 1.</summary>
    public static Quaternion Blend(Quaternion from, Quaternion to, float share) =>
        Normalized(Quaternion.Slerp(Normalized(from), Normalized(to), Maths.Clamp01(share)));

    /// <summary>Blends in a line and normalises, with the share held within 0 to 1.</summary>
    public static Quaternion BlendLinear(Quaternion from, Quaternion to, float share) =>
        Quaternion.Lerp(Normalized(from), Normalized(to), Maths.Clamp01(share));

    /// <summary>Degrees, 0 to 180.</summary>
    public static float Angle(Quaternion a, Quaternion b)
    {
        var difference = Quaternion.Conjugate(Normalized(a)) * Normalized(b);
        var sine = new Vector3(difference.X, difference.Y, difference.Z).Length();
        return 2 * MathF.Atan2(sine, MathF.Abs(difference.W)) * Maths.RadiansToDegrees;
    }

    public static Quaternion TurnTowards(Quaternion from, Quaternion to, float maxDegrees) =>
        Angle(from, to) is > 0 and var angle ? Blend(from, to, maxDegrees / angle) : to;

    private static float InFullCircle(float radians)
    {
        var degrees = Maths.Repeat(radians * Maths.RadiansToDegrees, 360);
        return degrees > 359.9995f ? 0 : degrees;
    }
}
