namespace Tumbleway.Engine;

/// <summary>One corner as the graphics card gets it.</summary>
internal readonly record struct Vertex(Vector3 Position, Vector3 Normal, Vector2 TextureCoordinate, uint Colour)
{
    /// <summary>Eight bits each, red lowest.</summary>
    public static uint Pack(Colour colour)
    {
        var (red, green, blue, alpha) = colour.ToBytes();
        return (uint)(red | green << 8 | blue << 16 | alpha << 24);
    }

    public static Colour Unpack(uint packed) =>
        Engine.Colour.FromBytes((byte)packed, (byte)(packed >> 8), (byte)(packed >> 16), (byte)(packed >> 24));
}
