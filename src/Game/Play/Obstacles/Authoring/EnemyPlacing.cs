namespace Tumbleway.Game;

/// <summary>For tools: tells an enemy's marker that was moved where on the road it stands now.</summary>
public static class EnemyPlacing
{
    /// <summary>Metres. A marker that is nearer to its old place hasn't been moved.</summary>
    private const float Tolerance = 0.5f;

    public static void FindPlaceOn(this EnemyControl enemy, CentreLine road)
    {
        var spot = road.SpotOf(enemy.Owner.LocalPosition);
        if (enemy.GetData() is not { } record
            || (MathF.Abs(spot.Along - record.trackLength) < Tolerance && MathF.Abs(spot.Aside - record.trackShift) < Tolerance))
        {
            return;
        }

        (record.trackLength, record.trackShift) = (spot.Along, spot.Aside);
        var node = Math.Clamp(road.Points.Count(point => point.trackDistanceAbsolute <= spot.Along) - 1, 0, road.Points.Count - 2);
        enemy.trackPointIn.curIndex = node;
        enemy.trackPointIn.deltaDistance = MathF.Max(0, spot.Along - road.Points[node].trackDistanceAbsolute);
    }
}
