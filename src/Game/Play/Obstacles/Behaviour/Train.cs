namespace Tumbleway.Game;

/// <summary>
/// The ramp and the wagons over which one runs in one go. They leave the road together, as a ramp that leads nowhere, or half a train,
/// would throw before the next wagon whoever trusts them.
/// </summary>
public static class Train
{
    private const float LongestCoupling = 0.6f;
    private const float HalfLane = 1.5f;
    private const float HighestJump = 20;

    /// <summary>An obstacle with all that is coupled to it; alone if it is no part of a train.</summary>
    public static List<ObstacleComponent> Of(ObstacleComponent obstacle)
    {
        List<ObstacleComponent> train = [obstacle];
        if (!obstacle.Flight.HasRoof || obstacle.Owner.GetInParents<ObstacleGroup>() is not { } plan)
        {
            return train;
        }

        var others = plan.obstacleComps.OfType<ObstacleComponent>()
            .Where(other => other is { Exists: true, Owner.IsActiveInWorld: true } && other.Owner.IsWithin(plan.Owner))
            .Where(other => other != obstacle && !other.CheckHitFly() && other.Flight.HasRoof)
            .ToList();
        for (var i = 0; i < train.Count; i++)
        {
            var part = train[i];
            train.AddRange(others.Where(other => AreCoupled(part, other)));
            others.RemoveAll(train.Contains);
        }
        return train;
    }

    /// <summary>Whether one gets onto it by a ramp, so that it is in nobody's way.</summary>
    public static bool HasRamp(ObstacleComponent obstacle) =>
        Of(obstacle).Exists(static part => part.Owner.GetAllInChildren<Shape>().Exists(static shape => shape.Owner.Tag == Tags.Slope));

    /// <summary>Whether the hero runs on it, up to it, or jumps over it.</summary>
    public static bool Carries(ObstacleComponent obstacle, SceneObject hero) =>
        obstacle.Flight.HasRoof
        && Probe.Down(hero.Position + Vector3.UnitY, out var below, HighestJump, Layer.Ground)
        && below.Owner.GetInParents<ObstacleComponent>() is { } part
        && (part == obstacle || Of(part).Contains(obstacle));

    private static bool AreCoupled(ObstacleComponent part, ObstacleComponent other)
    {
        var way = other.Owner.Position - part.Owner.Position;
        var room = (part.Flight.RoofLength + other.Flight.RoofLength) / 2 + LongestCoupling;
        return MathF.Abs(Vector3.Dot(way, part.Owner.Right)) < HalfLane && MathF.Abs(Vector3.Dot(way, part.Owner.Forward)) < room;
    }
}
