namespace Tumbleway.Game;

/// <summary>An enemy's body in the world: it falls to the road, shrinks before the eye, and holds its pose in a pause.</summary>
internal sealed class EnemyBody(EnemyBase enemy)
{
    private const float GroundProbeHeight = 3;
    private const float GroundProbeLength = 100;

    private List<Animated> animations = [];
    private float usualScale = 1;
    private bool isFrozen;

    public bool HasLanded { get; private set; }

    public void FindAnimations() => animations = enemy.Owner.GetAllInChildren<Animated>(includeInactive: true);

    public void Forget()
    {
        (HasLanded, usualScale) = (false, enemy.Owner.LocalScale.X);
        Freeze(false);
    }

    public void Freeze(bool isFrozen)
    {
        if (isFrozen != this.isFrozen)
        {
            this.isFrozen = isFrozen;
            foreach (var animation in animations)
            {
                animation.Speed = isFrozen ? 0 : 1;
            }
        }
    }

    /// <summary>Near the hero it is drawn smaller, so that it doesn't fill the picture.</summary>
    public void ShrinkNear(SceneObject hero)
    {
        if (enemy.minScaleDis > 0)
        {
            var distance = Vector3.Distance(hero.Position, enemy.Owner.Position);
            enemy.Owner.LocalScale = new Vector3(Maths.Blend(enemy.minScale, 1, distance / enemy.minScaleDis) * usualScale);
        }
    }

    public void Fall()
    {
        var place = enemy.Owner.Position;
        if (!Probe.Down(place + Vector3.UnitY * GroundProbeHeight, out var ground, GroundProbeLength, Layer.Ground))
        {
            return;
        }
        var step = enemy.fallSpeed * Clock.Delta;
        var isDown = place.Y - ground.Point.Y < step;
        HasLanded |= isDown;
        enemy.Owner.Position = isDown ? ground.Point : place - Vector3.UnitY * step;
    }
}
