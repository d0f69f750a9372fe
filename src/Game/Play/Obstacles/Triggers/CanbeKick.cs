namespace Tumbleway.Game;

/// <summary>Something light that any touch nudges forwards and upwards, and that falls from then on.</summary>
public sealed class CanbeKick : Component
{
    private const float Gravity = 9.81f;

    /// <summary>Kilograms; the nudge is a force of one newton along each axis for one step.</summary>
    public float mass = 1;

    [Names<SoundTable>] public string? Sound;

    private Vector3? velocity;

    protected override void Activated() => velocity = null;

    protected override void ContactBegan(Shape other)
    {
        if (velocity is null && Sound is { } sound)
        {
            MusicManager.PlayVaried(sound);
        }
        velocity = velocity.GetValueOrDefault() + (Owner.Forward + Owner.Up) * Clock.StepLength / mass;
    }

    protected override void Step()
    {
        if (velocity is { } before)
        {
            velocity = before - Vector3.UnitY * Gravity * Clock.Delta;
            Owner.Position += before * Clock.Delta;
        }
    }
}
