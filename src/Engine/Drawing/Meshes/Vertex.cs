namespace Tumbleway.Engine;

/// <summary>One corner of a particle or trail as the graphics card gets it, and how the parts of any corner are packed.</summary>
internal readonly record struct Vertex(Vector3 Position, Vector3 Normal, Vector2 TextureCoordinate, uint Colour)
{
    public const uint MattWhite = 0x00FFFFFF;

    private const int NormalBits = 10;
    private const int MostNormal = 511;

    public static readonly uint Up = PackNormal(Vector3.UnitY);

    /// <summary>Eight bits each, red lowest.</summary>
    public static uint Pack(Colour colour)
    {
        var (red, green, blue, alpha) = colour.ToBytes();
        return (uint)(red | green << 8 | blue << 16 | alpha << 24);
    }

    public static Colour Unpack(uint packed) =>
        Engine.Colour.FromBytes((byte)packed, (byte)(packed >> 8), (byte)(packed >> 16), (byte)(packed >> 24));

    /// <summary>Ten bits with a sign for each part of a direction, x lowest.</summary>
    public static uint PackNormal(Vector3 normal)
    {
        return Part(normal.X) | Part(normal.Y) << NormalBits | Part(normal.Z) << 2 * NormalBits;

        static uint Part(float value) => (uint)(int)MathF.Round(Math.Clamp(value, -1, 1) * MostNormal) & ((1 << NormalBits) - 1);
    }

    public static Vector3 UnpackNormal(uint packed)
    {
        return new(Part(packed), Part(packed >> NormalBits), Part(packed >> 2 * NormalBits));

        static float Part(uint bits) => ((int)bits << (32 - NormalBits) >> (32 - NormalBits)) / (float)MostNormal;
    }
}
