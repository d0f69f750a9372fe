namespace Tumbleway.Game;

/// <summary>
/// Paint or a shadow under or before an obstacle. It lies on the road, however steep that is, and on the waves of a river.
/// </summary>
public sealed class RoadPaint : Component
{
    private const float Lift = 0.05f;
    private const float LiftOverWaves = 0.22f;

    /// <summary>How far the road may rise or fall before the obstacle. A roof is higher.</summary>
    private const float Reach = 2;

    private (Vector3 Position, Quaternion Rotation, Vector3 Scale) home;
    private (Vector3 Position, Quaternion Rotation) ground;
    private ObstacleComponent? obstacle;
    private bool lies;

    /// <summary>Paint stays where it is when the obstacle is knocked away; a shadow goes along.</summary>
    public bool Stays { get; set; } = true;

    protected override void Created() =>
        (home, obstacle) = ((Owner.LocalPosition, Owner.LocalRotation, Owner.LocalScale), Owner.GetInParents<ObstacleComponent>());

    protected override void Activated() => lies = false;

    // By now the plan has placed the obstacle, or its flight has moved it.
    protected override void LateStep()
    {
        if (!lies)
        {
            lies = true;
            Owner.SetLocalPose(home.Position, home.Rotation, home.Scale);
            LieDown();
            ground = (Owner.Position, Owner.Rotation);
        }
        else if (Stays && obstacle is { Flight.isHitFly: true })
        {
            Owner.SetPose(ground.Position, ground.Rotation);
        }
    }

    private void LieDown()
    {
        var half = Owner.Forward * (Owner.LocalScale.Z / 2);
        if (RoadAt(Owner.Position - half) is { } near && RoadAt(Owner.Position + half) is { } far)
        {
            Owner.SetPose((near + far) / 2, Rotations.Look(far - near));
        }
    }

    private static Vector3? RoadAt(Vector3 place) =>
        Probe.Ray(place + Vector3.UnitY * Reach, -Vector3.UnitY, out var road, 2 * Reach, Layer.Ground, triggersToo: false)
            ? road.Point + Vector3.UnitY * (road.Shape.Owner.Get<GroundWave>() is null ? Lift : LiftOverWaves)
            : null;
}
