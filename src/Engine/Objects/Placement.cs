/*
 * Holds a local pose and derives the world pose from it on demand. Setters change the local values
 * and call Invalidate, which marks this placement and those below as stale; world getters call
 * Refresh, which rebuilds the cache through Above, parents first. World setters convert their
 * value to the parent's space and go through the local setters.
 */
namespace Tumbleway.Engine;

/// <summary>Position, rotation and scale relative to a parent, with the world pose cached behind one flag.</summary>
public abstract class Placement
{
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;

    // The matrix to the world without its last column, which is always the same: there are fifty thousand placements.
    private Vector3 xAxis;
    private Vector3 yAxis;
    private Vector3 zAxis;
    private Vector3 origin;

    /// <summary>
    /// Kept beside the axes because they carry the scale and can't be read as a pure rotation.
    /// </summary>
    private Quaternion rotation;
    /// <summary>
    /// While this is true, it is true for all below as well: Invalidate relies on that to stop
    /// early, and Refresh keeps it by refreshing the parents first.
    /// </summary>
    private bool isStale = true;

    /// <summary>Raised when the world pose changes for the first time since it was last read. Listeners only take a note.</summary>
    public event Action? Moved;

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            localPosition = value;
            Invalidate();
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            // Unit length is what lets Quaternion.Conjugate serve as the inverse elsewhere in the
            // class.
            localRotation = Rotations.Normalized(value);
            Invalidate();
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            localScale = value;
            Invalidate();
        }
    }

    public Vector3 Position
    {
        get
        {
            Refresh();
            return origin;
        }
        // Under an unturned parent at (10, 0, 0) with scale 2, setting (14, 0, 0) stores (14 - 10)
        // / 2 = 2 as local X.
        set => LocalPosition = Above?.PointToLocal(value) ?? value;
    }

    public Quaternion Rotation
    {
        get
        {
            Refresh();
            return rotation;
        }
        set => LocalRotation = Above is { } above ? Quaternion.Conjugate(above.Rotation) * value : value;
    }

    /// <summary>The scales of all parents multiplied in; exact unless a stretched parent has a turned child.</summary>
    public Vector3 WorldScale
    {
        get => localScale * (Above?.WorldScale ?? Vector3.One);
        // On an axis where the parents' scale is 0 no local value could give the result, so the
        // present one stays.
        set => LocalScale = Divide(value, Above?.WorldScale ?? Vector3.One, fallback: localScale);
    }

    /// <summary>Degrees, read back in 0 to 360.</summary>
    public Vector3 Euler
    {
        get => Rotations.ToEuler(Rotation);
        set => Rotation = Rotations.FromEuler(value);
    }

    public Vector3 LocalEuler
    {
        get => Rotations.ToEuler(localRotation);
        set => LocalRotation = Rotations.FromEuler(value);
    }

    public Vector3 Forward
    {
        get => Rotation * Vector3.UnitZ;
        set => Rotation = Rotations.Look(value);
    }

    public Vector3 Right => Rotation * Vector3.UnitX;
    public Vector3 Up => Rotation * Vector3.UnitY;

    public Matrix4x4 ToWorld
    {
        get
        {
            Refresh();
            return Matrix4x4.Create(new(xAxis, 0), new(yAxis, 0), new(zAxis, 0), new(origin, 1));
        }
    }

    private protected abstract Placement? Above { get; }

    public void SetPose(Vector3 position, Quaternion turn)
    {
        Position = position;
        Rotation = turn;
    }

    public void SetLocalPose(Vector3 position, Quaternion turn, Vector3 scale)
    {
        // Written straight to the fields, so that the LocalRotation setter invalidates once with
        // all three values in place.
        localPosition = position;
        localScale = scale;
        LocalRotation = turn;
    }

    public void ResetLocalPose() => SetLocalPose(Vector3.Zero, Quaternion.Identity, Vector3.One);

    /// <summary>Turns about the object's own axes, in degrees.</summary>
    public void Turn(Vector3 euler) => LocalRotation *= Rotations.FromEuler(euler);

    /// <summary>Circles about a world axis through <paramref name="centre"/>, turning with it.</summary>
    public void Orbit(Vector3 centre, Vector3 axis, float degrees)
    {
        var turn = Rotations.AroundAxis(axis, degrees);
        SetPose(centre + turn * (Position - centre), turn * Rotation);
    }

    public void LookAt(Vector3 target, Vector3? up = null) => Rotation = Rotations.Look(target - Position, up);

    public Vector3 PointToWorld(Vector3 local) => Vector3.Transform(local, ToWorld);

    public Vector3 PointToLocal(Vector3 world)
    {
        // Undoes Refresh in reverse: the parents first, then position, rotation and scale. An axis
        // with scale 0 gives 0.
        var offset = (Above?.PointToLocal(world) ?? world) - localPosition;
        return Divide(Quaternion.Conjugate(localRotation) * offset, localScale, fallback: Vector3.Zero);
    }

    public Vector3 DirectionToWorld(Vector3 local) => Rotation * local;

    public Vector3 DirectionToLocal(Vector3 world) => Quaternion.Conjugate(Rotation) * world;

    private protected void Invalidate()
    {
        if (isStale)
        {
            return;
        }
        isStale = true;
        // Children aren't marked yet at this point, so a listener that read a child's pose could
        // get the old one.
        Moved?.Invoke();
        InvalidateBelow();
    }

    private protected abstract void InvalidateBelow();

    private static Vector3 Divide(Vector3 value, Vector3 by, Vector3 fallback) => new(
        by.X == 0 ? fallback.X : value.X / by.X,
        by.Y == 0 ? fallback.Y : value.Y / by.Y,
        by.Z == 0 ? fallback.Z : value.Z / by.Z);

    private void Refresh()
    {
        if (!isStale)
        {
            return;
        }
        var toWorld = Matrix4x4.CreateFromQuaternion(localRotation);
        toWorld.X *= localScale.X;
        toWorld.Y *= localScale.Y;
        toWorld.Z *= localScale.Z;
        toWorld.Translation = localPosition;
        rotation = localRotation;
        if (Above is { } above)
        {
            // The local matrix stands on the left because it applies first. Reading ToWorld also
            // refreshes the parent, which makes its rotation field current for the next line.
            toWorld *= above.ToWorld;
            rotation = above.rotation * localRotation;
        }

        (xAxis, yAxis, zAxis, origin) = (toWorld.X.AsVector3(), toWorld.Y.AsVector3(), toWorld.Z.AsVector3(), toWorld.Translation);
        isStale = false;
    }
}
