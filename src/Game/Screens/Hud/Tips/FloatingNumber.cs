namespace Tumbleway.Game;

/// <summary>A copy of a template of the tips layer: it drifts, shrinks away and goes back to its pool.</summary>
public sealed class FloatingNumber : Component
{
    /// <summary>The share of its time after which it shrinks.</summary>
    private const float Stays = 0.6f;

    /// <summary>So many ways lead aside.</summary>
    private const int Ways = 5;

    /// <summary>From the middle of the picture, so that it is still in it.</summary>
    private const float Farthest = 310;

    public Vector3 Drift = new(0, 60, 0);

    /// <summary>How far aside the outermost of a quick row of numbers goes, so that none hides the other.</summary>
    public float Spread;

    /// <summary>How far beside its place it begins, now on one side and now on the other, so that it hides no face.</summary>
    public float Aside;

    public float Seconds = 0.7f;

    private SceneObject? original;
    private float age;
    private Vector3 way;

    /// <param name="halfWidth">Of what it belongs to, beside which it begins if it goes aside at all.</param>
    public void Begin(SceneObject pool, float halfWidth)
    {
        (original, age) = (pool, 0);
        var side = Clock.StepCount % Ways * 2f / (Ways - 1) - 1;
        way = Drift + Vector3.UnitX * (Spread * side);
        if (Aside > 0)
        {
            var place = Owner.LocalPosition;
            place.X = Math.Clamp(place.X + MathF.CopySign(MathF.Max(Aside, halfWidth), side), -Farthest, Farthest);
            Owner.LocalPosition = place;
        }
    }

    public void End()
    {
        if (original is not null)
        {
            Owner.LocalScale = Vector3.One;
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
        Owner.LocalPosition += way * Clock.Delta / Seconds;
        if (age > Stays * Seconds)
        {
            Owner.LocalScale = Vector3.One * (1 - Ease.InCubic.At(Maths.Clamp01((age / Seconds - Stays) / (1 - Stays))));
        }
        if (age >= Seconds)
        {
            End();
        }
    }
}
