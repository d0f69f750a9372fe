namespace Tumbleway.Game;

/// <summary>Keeps an object and the fields "position", "rotation" and "scale" of its record in step.</summary>
internal static class RecordPlace
{
    private const float SameWithin = 1e-10f; // squared
    private const float SameTurn = 0.999999f;

    /// <summary>What the record has no field for goes back to its usual value.</summary>
    public static void Give(IDataSerializable record, SceneObject place) => place.SetLocalPose(
        ReflectionUtils.GetFieldValue(record, "position", Vector3.Zero),
        ReflectionUtils.GetFieldValue(record, "rotation", Quaternion.Identity),
        ReflectionUtils.GetFieldValue(record, "scale", Vector3.One));

    /// <returns>Whether something has moved.</returns>
    public static bool Take(IDataSerializable record, SceneObject place) =>
        Take(record, "position", place.LocalPosition, IsSame) | Take(record, "scale", place.LocalScale, IsSame)
        | Take(record, "rotation", place.LocalRotation, IsSame);

    public static bool IsSame(Vector3 a, Vector3 b) => Vector3.DistanceSquared(a, b) < SameWithin;

    public static bool IsSame(Quaternion a, Quaternion b) => MathF.Abs(Quaternion.Dot(a, b)) > SameTurn;

    private static bool Take<T>(IDataSerializable record, string name, T value, Func<T, T, bool> isSame)
    {
        var hasMoved = ReflectionUtils.GetField(record, name, typeof(T)) is { } field && !isSame((T)field.GetValue(record)!, value);
        if (hasMoved)
        {
            ReflectionUtils.GetField(record, name, typeof(T))!.SetValue(record, value);
        }
        return hasMoved;
    }
}
