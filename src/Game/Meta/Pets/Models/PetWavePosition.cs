namespace Tumbleway.Game;

/// <summary>Lets a pet's model float up and down about its place.</summary>
public sealed class PetWavePosition : Component
{
    /// <summary>Seconds for a radian of the wave.</summary>
    public float timeScale = 1;

    /// <summary>Metres, up and down.</summary>
    public float positionScale = 1;

    private float height;

    protected override void Activated() => height = Owner.LocalPosition.Y;

    protected override void Step() =>
        Owner.LocalPosition = Owner.LocalPosition with { Y = height + positionScale * MathF.Sin(Clock.Time / timeScale) };

    protected override void Deactivated() => Owner.LocalPosition = Owner.LocalPosition with { Y = height };
}
