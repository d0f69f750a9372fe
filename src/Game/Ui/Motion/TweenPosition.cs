namespace Tumbleway.Game;

/// <summary>Slides its object into its place, with an elastic overshoot, whenever it is shown.</summary>
public sealed class TweenPosition : Component
{
    public float delayTime;
    public Vector3 m_vec3From = new(0, -1280, 0);
    public float duration = 0.8f;
    public Signal m_eventStart = new();
    public Signal m_eventComplete = new();

    private Vector3? m_vec3;

    public void init()
    {
        Tweens.Kill(this);
        Owner.LocalPosition = m_vec3 ??= Owner.LocalPosition;
        Tweens.MoveLocal(Owner, m_vec3From, duration).From().Eased(Ease.OutElastic).After(delayTime).Named(this)
            .OnStart(() => m_eventStart.Raise(Owner))
            .OnComplete(() => m_eventComplete.Raise(Owner));
    }

    protected override void Activated() => init();
}
