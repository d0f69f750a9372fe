namespace Tumbleway.Engine;

/// <summary>
/// The keys of one channel of one node, joined by straight lines. An empty node name means the animated object itself.
/// </summary>
internal sealed record Track(string Node, Channel Channel, float[] Times, Vector4[] Values)
{
    public static Vector4 Blend(Channel channel, Vector4 from, Vector4 to, float share) => channel == Channel.Rotation
        ? Quaternion.Lerp(from.AsQuaternion(), to.AsQuaternion(), share).AsVector4()
        : Vector4.Lerp(from, to, share);

    public Vector4 Sample(float time)
    {
        var found = Times.AsSpan().BinarySearch(time);
        if (found >= 0)
        {
            return Values[found];
        }
        var next = ~found;
        return next == 0 ? Values[0]
            : next == Times.Length ? Values[^1]
            : Blend(Channel, Values[next - 1], Values[next], Maths.ShareOf(Times[next - 1], Times[next], time));
    }
}
