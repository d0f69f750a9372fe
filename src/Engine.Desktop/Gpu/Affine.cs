namespace Tumbleway.Engine.Desktop;

/// <summary>An affine matrix as shaders take it: one row for each axis of the result.</summary>
internal readonly record struct Affine(Vector4 X, Vector4 Y, Vector4 Z)
{
    public const int Rows = 3;

    public Affine(in Matrix4x4 m)
        : this(new(m.M11, m.M21, m.M31, m.M41), new(m.M12, m.M22, m.M32, m.M42), new(m.M13, m.M23, m.M33, m.M43))
    {
    }

    /// <summary>A mirrored mesh winds the other way round.</summary>
    public bool IsMirrored => Vector3.Dot(Vector3.Cross(X.AsVector3(), Y.AsVector3()), Z.AsVector3()) < 0;
}
