namespace Tumbleway.Game;

/// <summary>Two banners that take turns sliding through a frame.</summary>
public sealed class UIMainMoveHelper : Component
{
    /// <summary>Where a banner waits, where it is shown, and where it leaves to.</summary>
    public Vector3 m_vec1;

    public Vector3 m_vec2;
    public Vector3 m_vec3;
    public SceneObject m_transform1 = null!;
    public SceneObject m_transform2 = null!;

    /// <summary>Seconds that a banner rests, and that a slide takes.</summary>
    public float m_FDelay = 2.5f;

    public float m_FDuration = 0.4f;

    protected override void Activated() => this.RestartRoutine(TakeTurns());

    protected override void Deactivated()
    {
        Tweens.Kill(m_transform1);
        Tweens.Kill(m_transform2);
    }

    private IEnumerator<Wait> TakeTurns()
    {
        m_transform2.LocalPosition = m_vec2;
        for (var (next, shown) = (m_transform1, m_transform2); ; (next, shown) = (shown, next))
        {
            next.LocalPosition = m_vec1;
            yield return Wait.Seconds(m_FDelay);
            Tweens.MoveLocal(next, m_vec2, m_FDuration).Named(next);
            Tweens.MoveLocal(shown, m_vec3, m_FDuration).Named(shown);
            yield return Wait.Seconds(m_FDuration);
        }
    }
}
