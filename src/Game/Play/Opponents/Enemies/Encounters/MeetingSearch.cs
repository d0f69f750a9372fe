namespace Tumbleway.Game;

/// <summary>Looks along the road ahead of the hero for the point that somebody else can reach at the same moment.</summary>
internal static class MeetingSearch
{
    private const int Halvings = 10;

    /// <param name="ratio">The other's speed for each metre a second of the hero's.</param>
    /// <returns>The hero's way to the point, 0 if there is none; and the cosine between the road and the other's way there.</returns>
    public static (float Distance, float Approach) Find(Vector3 other, float ratio)
    {
        if (PlayerControl.Instance is not { playerTrackInfo: { curGround: { } piece } place } hero)
        {
            return default;
        }
        var (near, walked) = (hero.Owner.Position, 0f);
        for (var index = place.trackPoint.curIndex + 1; NodeAt(piece, index + 1) is not null; index++)
        {
            var far = NodeAt(piece, index)!.Position;
            var length = Vector3.Distance(near, far);
            if (walked + length > 0 && Vector3.Distance(other, far) <= ratio * (walked + length))
            {
                return Narrow(other, ratio, near, far, walked);
            }
            (near, walked) = (far, walked + length);
        }
        return default;
    }

    private static SceneObject? NodeAt(Ground piece, int index) => index < piece.trackNode.Length
        ? piece.trackNode[index]
        : piece.nextGround?.FirstPath.ElementAtOrDefault(index - piece.trackNode.Length);

    private static (float Distance, float Approach) Narrow(Vector3 other, float ratio, Vector3 near, Vector3 far, float walked)
    {
        var (from, to) = (0f, 1f);
        for (var i = 0; i < Halvings; i++)
        {
            var middle = (from + to) / 2;
            var point = Vector3.Lerp(near, far, middle);
            var isReached = Vector3.Distance(other, point) <= ratio * (walked + Vector3.Distance(near, point));
            (from, to) = isReached ? (from, middle) : (middle, to);
        }
        var meeting = Vector3.Lerp(near, far, to);
        var approach = Vector3.Dot((far - near).Normalized, (meeting - other).Normalized);
        return (walked + Vector3.Distance(near, meeting), approach);
    }
}
