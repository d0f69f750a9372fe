namespace Tumbleway.Game;

/// <summary>A copy of a template of the tips layer: it drifts, fades and goes back to its pool.</summary>
public sealed class FloatingNumber : Component
{
    public Vector3 Drift = new(0, 60, 0);
    public float Seconds = 0.7f;

    private SceneObject? original;
    private float age;

    public void Begin(SceneObject pool) => (original, age) = (pool, 0);

    public void End()
    {
        if (original is not null)
        {
            GameHelper.DestroyObject(Owner, original);
        }
    }

    protected override void Step()
    {
        if (original is null)
        {
            return;
        }

        age += Clock.Delta;
        Owner.LocalPosition += Drift * Clock.Delta / Seconds;
        Owner.Get<Group>()?.Alpha = 1 - Ease.InCubic.At(Maths.Clamp01(age / Seconds));
        if (age >= Seconds)
        {
            End();
        }
    }
}
