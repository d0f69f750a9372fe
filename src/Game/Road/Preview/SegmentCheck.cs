namespace Tumbleway.Game;

/// <summary>Whether a road that was changed by hand can be run on.</summary>
public static class SegmentCheck
{
    private const float SteepestDegrees = 30;
    private const float TurnPerMetre = 3;

    /// <summary>What is wrong; null for a sound road.</summary>
    public static string? FaultOf(SegmentSequence segment)
    {
        for (var track = 0; track < segment.GetTrackCount(); track++)
        {
            foreach (var chunk in segment.Walk(track))
            {
                var place = $"chunk {chunk.debugInfo.chunkNumber} of track {track}";
                if (chunk.interpolatedWaypoints.Length < 2)
                {
                    return $"{place} has no road";
                }
                foreach (var (from, to) in chunk.interpolatedWaypoints.Zip(chunk.interpolatedWaypoints.Skip(1)))
                {
                    var (way, turn) = (to.position - from.position, Vector3.Dot(from.forward, to.forward));
                    if (MathF.Abs(way.Y) > MathF.Tan(float.DegreesToRadians(SteepestDegrees)) * way.Flat.Length())
                    {
                        return $"{place} is too steep";
                    }
                    if (float.RadiansToDegrees(MathF.Acos(Math.Clamp(turn, -1, 1))) > TurnPerMetre * way.Length() + 1)
                    {
                        return $"{place} turns too sharply";
                    }
                }
            }
        }

        try
        {
            return SegmentFile.Read("It", SegmentFile.Write(segment)) is null ? "it can't be read again" : null;
        }
        catch (InvalidDataException damage)
        {
            return damage.Message;
        }
    }
}
