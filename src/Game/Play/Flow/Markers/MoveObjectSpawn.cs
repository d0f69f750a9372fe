namespace Tumbleway.Game;

/// <summary>A marker for obstacles that move between two points.</summary>
public sealed class MoveObjectSpawn : SpawnMarker
{
    public ObstacleMotorAttribute[] objAttribute = [];

    protected override int Count => objAttribute.Length;

    protected override void Arrange(SceneObject copy, int index)
    {
        var wanted = objAttribute[index];
        copy.SetLocalPose(wanted.localPosition, wanted.localRotation, wanted.localScale);
        if (copy.Get<ObstacleMotorCS>() is { } motor)
        {
            (motor.PointB, motor.Speed, motor.MinDis, motor.RoationSmooth) =
                (wanted.PointB, wanted.Speed, wanted.MinDis, wanted.RoationSmooth);
        }
    }

    protected override void Remember(SceneObject[] copies) => objAttribute = Array.ConvertAll(copies, copy =>
    {
        var motor = copy.Get<ObstacleMotorCS>() ?? new ObstacleMotorCS();
        return new ObstacleMotorAttribute
        {
            localPosition = copy.LocalPosition,
            localRotation = copy.LocalRotation,
            localScale = copy.LocalScale,
            PointB = motor.PointB,
            Speed = motor.Speed,
            MinDis = motor.MinDis,
            RoationSmooth = motor.RoationSmooth,
        };
    });
}

/// <summary>The pose and the motion of one moving obstacle; see <see cref="ObstacleMotorCS"/>.</summary>
[Inline]
public sealed class ObstacleMotorAttribute
{
    public Vector3 localPosition;
    public Vector3 localScale = Vector3.One;
    public Quaternion localRotation = Quaternion.Identity;
    public Vector3 PointB = new(0, 0, -2);
    public float Speed = 3;
    public float MinDis = 0.2f;
    public float RoationSmooth = 5;
}
