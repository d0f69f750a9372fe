namespace Tumbleway.Game;

/// <summary>Makes its object jump to a smaller size and spring back.</summary>
public sealed class TweenPop : RepeatingTween
{
    private static readonly Vector3 Shrunk = new(0.8f, 0.8f, 1);

    public Ease easeType = Ease.OutElastic;
    public bool auto = true;

    private Vector3? m_vec3Scale;

    public TweenPop() => (duration, oneTime) = (0.8f, true);

    protected override float CycleSeconds => delay + cycleTime;

    private Vector3 RestingScale => m_vec3Scale ??= Owner.LocalScale;

    public void init() => Restart();

    public void init(float newDelay)
    {
        delay = newDelay;
        Restart();
    }

    protected override Motion Play() =>
        Tweens.Scale(Owner, RestingScale, duration).Eased(easeType).OnStart(() => Owner.LocalScale = Shrunk * RestingScale);

    protected override void Activated()
    {
        if (auto)
        {
            Restart();
        }
    }

    protected override void Rest()
    {
        base.Rest();
        Owner.LocalScale = RestingScale;
    }
}
