namespace Tumbleway.Game;

/// <summary>Toys that crowd round the hero make room for each other, so that none stands inside another.</summary>
internal static class ElbowRoom
{
    /// <summary>Metres from the road's middle, beyond which one wouldn't see a chaser.</summary>
    public const float Edge = 3.2f;

    /// <summary>Metres across and along the road that a toy of usual size fills, and the height of what a flying one passes over.</summary>
    private const float Width = 2.2f;
    private const float Depth = 1.8f;
    private const float Height = 3;

    /// <summary>Metres a second, aside and up: who has been knocked over the heads of others has to be quick.</summary>
    private static readonly Vector2 Haste = new(5, 16);

    private const float Reach = 6;

    private static readonly List<Shape> near = [];

    /// <summary>The way by which it has to give way in this step: to the hero's right, and up.</summary>
    public static Vector2 StepFor(EnemyBase enemy)
    {
        if (PlayerControl.Instance?.Owner is not { } hero)
        {
            return Vector2.Zero;
        }
        var step = Vector2.Zero;
        foreach (var shape in Probe.InSphere(enemy.Owner.Position, Reach, near, Layer.Enemy))
        {
            if (shape.Owner != enemy.Owner && shape.Owner.Get<EnemyBase>() is { IsAlive: true } other)
            {
                step += Yield(enemy, other, hero);
            }
        }
        var most = Haste * Clock.Delta;
        return Vector2.Clamp(step, -most, most);
    }

    private static Vector2 Yield(EnemyBase enemy, EnemyBase other, SceneObject hero)
    {
        var size = (enemy.Owner.LocalScale.X + other.Owner.LocalScale.X) / 2;
        var way = enemy.Owner.Position - other.Owner.Position;
        var (aside, along) = (Vector3.Dot(way, hero.Right), Vector3.Dot(way, hero.Forward));
        var overlap = Width * size - MathF.Abs(aside);
        if (overlap <= 0 || MathF.Abs(along) >= Depth * size || way.Y >= Height * size)
        {
            return Vector2.Zero;
        }
        return (enemy is FlyEnemy, other is FlyEnemy) switch
        {
            (true, false) => new(0, Height * size - way.Y),
            (false, true) => Vector2.Zero,
            _ => new(MathF.CopySign(overlap / 2, aside != 0 ? aside : along), 0),
        };
    }
}
