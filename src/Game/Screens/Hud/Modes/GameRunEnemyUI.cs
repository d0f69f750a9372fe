namespace Tumbleway.Game;

/// <summary>Fingers that swing over enemies to show how one slashes them. Nothing here stops the pointer.</summary>
public sealed class GameRunEnemyUI : Component, IPreviewed
{
    public static GameRunEnemyUI? instance;

    /// <summary>The first is copied when more are needed.</summary>
    public List<SceneObject> m_listFinger = [];

    /// <summary>Explains slashing in words and a picture, in place of the fingers.</summary>
    public SceneObject m_objectUI = null!;

    public bool m_isTeachUI => m_objectUI.Active;

    public void ShowTeaching()
    {
        Hide();
        m_objectUI.Active = true;
    }

    public void OnClickHideTeachingUI() => Hide();

    /// <param name="places">Points of the screen.</param>
    public void Show(ReadOnlySpan<Vector2> places)
    {
        m_objectUI.Active = false;
        while (m_listFinger.Count < places.Length)
        {
            m_listFinger.Add(m_listFinger[0].Copy(m_listFinger[0].Parent));
        }
        for (var i = 0; i < m_listFinger.Count; i++)
        {
            m_listFinger[i].Active = i < places.Length;
            if (i < places.Length)
            {
                m_listFinger[i].LocalPosition = new Vector3(Canvas.FromScreen(places[i]), 0);
            }
        }
    }

    public void Hide() => Show([]);

    void IPreviewed.Preview() => ShowTeaching();

    /// <summary>Nobody slashes who sits on the road, dizzy.</summary>
    protected override void Step()
    {
        if (PlayerControl.Instance is { IfDie: true } && m_listFinger[0].Active)
        {
            Hide();
        }
    }

    protected override void Activated() => instance = this;

    protected override void Deactivated() => instance = instance == this ? null : instance;
}
