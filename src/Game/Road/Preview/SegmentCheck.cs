namespace Tumbleway.Game;

/// <summary>Whether a road that was changed by hand can be run on.</summary>
public static class SegmentCheck
{
    private const float SteepestDegrees = 30;
    private const float TurnPerMetre = 3;

    /// <summary>Metres. A loop begins and ends with such a step.</summary>
    private const float Kerb = 0.5f;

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
                // A loop leads the hero along itself; between its waypoints it may do as it likes.
                var points = chunk.useSpline ? chunk.waypoints : chunk.interpolatedWaypoints;
                foreach (var (from, to) in points.Zip(points.Skip(1)))
                {
                    var way = to.position - from.position;
                    if (chunk.useSpline && way.Length() < Kerb)
                    {
                        continue;
                    }
                    if (Vectors.Angle(way, chunk.useSpline ? from.forward : way.Flat) > SteepestDegrees)
                    {
                        return $"{place} is too steep";
                    }
                    var turn = Vectors.Angle(from.forward, to.forward);
                    if (turn > TurnPerMetre * way.Length() + 1)
                    {
                        return FormattableString.Invariant($"{place} turns too sharply: {turn:0} degrees in {way.Length():0.0} m");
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
