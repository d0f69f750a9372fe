namespace Tumbleway.Game;

/// <summary>Waits on the road for a rival who is due for its next stage: what it finds here changes it.</summary>
public sealed class PlebShowOpenning : Component
{
    /// <summary>Metres.</summary>
    public float m_distance = 2;

    private SceneObject? m_transformPleb;
    private Action? m_callback;

    public void init(SceneObject rival, Action reached) => (m_transformPleb, m_callback) = (rival, reached);

    protected override void Step()
    {
        if (m_transformPleb.OrNull() is { } rival && IsReachedBy(rival))
        {
            m_transformPleb = null;
            Owner.Destroy();
            m_callback?.Invoke();
        }
    }

    /// <summary>Who has run past counts, too, as the rival would never go on otherwise.</summary>
    private bool IsReachedBy(SceneObject rival) => Vector3.Distance(rival.Position, Owner.Position) <= m_distance
        || Vector3.Dot(rival.Position - Owner.Position, rival.Forward) > 0;
}
