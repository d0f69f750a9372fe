namespace Tumbleway.Game;

/// <summary>A mine that bobs over its lane and goes off at a touch. Its tag tells the hero that it hurts.</summary>
public sealed class BossBomb : Component
{
    private const float Swell = 0.3f;
    private const float PassedBy = 15;

    /// <summary>How it bobs, over the seconds.</summary>
    public Curve WaterClip = Curve.Constant(0);
    public Template? explosion;

    /// <summary>Hears when it has gone off, or lies behind the hero.</summary>
    [NotAuthored] public Action<SceneObject>? Left;

    private Vector3 tempPos;

    public void GoOff()
    {
        PassingEffect.Show(explosion, parent: null, Owner.Position + Vector3.UnitY);
        PutBack();
    }

    protected override void Activated() => tempPos = Owner.LocalPosition;

    protected override void Step()
    {
        Owner.LocalPosition = tempPos + Vector3.UnitY * Swell * WaterClip.Evaluate(Clock.Time + tempPos.X + tempPos.Z);
        if (PlayerControl.Instance is { } hero && hero.Owner.LeadOf(Owner.Position) < -PassedBy)
        {
            PutBack();
        }
    }

    protected override void ContactBegan(Shape other)
    {
        if (other.IsHeroBody())
        {
            GoOff();
        }
    }

    private void PutBack()
    {
        Left?.Invoke(Owner);
        SpawnManager.Instance?.PutbackSpawnObject(Owner);
    }
}
