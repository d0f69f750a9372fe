namespace Tumbleway.Engine;

/// <summary>Model files are right-handed and the world is left-handed: what is read from them is mirrored along x.</summary>
internal static class FileAxes
{
    private static readonly Matrix4x4 Mirror = Matrix4x4.CreateScale(-1, 1, 1);

    public static Vector3 ToWorld(Vector3 point) => point with { X = -point.X };

    public static Quaternion ToWorld(Quaternion rotation) => rotation with { Y = -rotation.Y, Z = -rotation.Z };

    public static Matrix4x4 ToWorld(Matrix4x4 matrix) => Mirror * matrix * Mirror;
}
