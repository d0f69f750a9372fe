using System.Runtime.InteropServices;

namespace Tumbleway.Game;

/// <summary>Vectors, rotations and colours as the number arrays that hold them in a record.</summary>
public static class DataSerializerHelpers
{
    public static float[] Serialize(Vector2 value) => [value.X, value.Y];

    public static float[] Serialize(Vector3 value) => [value.X, value.Y, value.Z];

    public static float[] Serialize(Vector4 value) => [value.X, value.Y, value.Z, value.W];

    public static float[] Serialize(Quaternion value) => [value.X, value.Y, value.Z, value.W];

    public static float[] Serialize(Colour value) => [value.R, value.G, value.B, value.A];

    public static int[] Serialize(Colour32 value) => [value.R, value.G, value.B, value.A];

    public static float[]? Serialize(Vector3[]? values) => Flatten(values);

    public static float[]? Serialize(Quaternion[]? values) => Flatten(values);

    public static float[] Serialize(SceneObject placed) =>
        [.. Serialize(placed.LocalPosition), .. Serialize(placed.LocalScale), .. Serialize(placed.LocalRotation)];

    public static Vector2 DeserializeVector2(float[]? data, Vector2 defaultValue) =>
        data is [var x, var y] ? new(x, y) : defaultValue;

    public static Vector3 DeserializeVector3(float[]? data, Vector3 defaultValue) =>
        data is [var x, var y, var z] ? new(x, y, z) : defaultValue;

    public static Vector4 DeserializeVector4(float[]? data, Vector4 defaultValue) =>
        data is [var x, var y, var z, var w] ? new(x, y, z, w) : defaultValue;

    public static Quaternion DeserializeQuaternion(float[]? data, Quaternion defaultValue) =>
        data is [var x, var y, var z, var w] ? new(x, y, z, w) : defaultValue;

    public static Colour DeserializeColor(float[]? data, Colour defaultValue) =>
        data is [var r, var g, var b, var a] ? new(r, g, b, a) : defaultValue;

    public static Colour32 DeserializeColor32(int[]? data, Colour32 defaultValue) =>
        data is [var r, var g, var b, var a] ? new((byte)r, (byte)g, (byte)b, (byte)a) : defaultValue;

    public static Vector3[]? DeserializeVector3Array(float[]? data, Vector3[]? defaultValue) =>
        Group<Vector3>(data) ?? defaultValue;

    public static Quaternion[]? DeserializeQuaternionArray(float[]? data, Quaternion[]? defaultValue) =>
        Group<Quaternion>(data) ?? defaultValue;

    private static float[]? Flatten<T>(T[]? values) where T : struct =>
        values is null ? null : MemoryMarshal.Cast<T, float>(values.AsSpan()).ToArray();

    private static T[]? Group<T>(float[]? data) where T : struct =>
        data is null ? null : MemoryMarshal.Cast<float, T>(data.AsSpan()).ToArray();
}
