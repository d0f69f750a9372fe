using System.Runtime.InteropServices;

namespace Tumbleway.Engine;

/// <summary>
/// The four bones that move a corner, and the share of each. There is one for every corner of every hero, so it is packed.
/// </summary>
[StructLayout(LayoutKind.Sequential, Pack = sizeof(uint))]
public readonly record struct BoneWeights
{
    private readonly uint bones;
    private readonly ulong shares;

    public BoneWeights(Vector4 bones, Vector4 shares)
    {
        for (var i = 3; i >= 0; i--)
        {
            this.bones = this.bones << 8 | (byte)bones[i];
            this.shares = this.shares << 16 | (ushort)MathF.Round(shares[i] * ushort.MaxValue);
        }
    }

    /// <summary>One of the four.</summary>
    public (int Bone, float Share) this[int slot] =>
        ((byte)(bones >> 8 * slot), (ushort)(shares >> 16 * slot) / (float)ushort.MaxValue);
}
