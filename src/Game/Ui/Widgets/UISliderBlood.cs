namespace Tumbleway.Game;

/// <summary>A health bar with a level beside it; the bar is an object whose x scale is the share that is left.</summary>
public sealed class UISliderBlood : Component
{
    public Label? m_textLevel;
    [Names<LangVersionItem>] public string m_stringFLevel = "{0}";
    public float m_time = 0.3f;
    public SceneObject m_transformScale = null!;

    private int m_ILevel;
    private float m_IValue;
    private int m_minValue;
    private int m_maxValue = 1;

    private float Share => Maths.ShareOf(m_minValue, m_maxValue, m_IValue);

    public void init(int level, int value, int maxValue, int minValue = 0)
    {
        (m_ILevel, m_IValue, m_maxValue, m_minValue) = (level, value, maxValue, minValue);
        Tweens.Kill(this);
        Refresh();
    }

    public void Refresh()
    {
        m_textLevel?.Text = GameHelper.Format(m_stringFLevel, m_ILevel);
        ShowShare(Share);
    }

    /// <returns>Whether anything is left.</returns>
    public bool hurtBlood(int hurt)
    {
        if (m_IValue > m_minValue)
        {
            m_IValue = MathF.Max(m_IValue - hurt, m_minValue);
            Tweens.Kill(this);
            Tweens.Value(m_transformScale.LocalScale.X, Share, m_time, ShowShare).Named(this);
        }
        return m_IValue > m_minValue;
    }

    private void ShowShare(float share) => m_transformScale.LocalScale = new Vector3(share, 1, 1);
}
