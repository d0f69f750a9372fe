namespace Tumbleway.Game;

/// <summary>Makes a shine pulse for a moment, as when its owner was hit. Otherwise it isn't seen.</summary>
public sealed class ChangeColour : Component
{
    public MeshRenderer m_render = null!;

    /// <summary>How fast it comes and goes, and how strong it gets.</summary>
    public float m_FhurtSpeed = 10;
    public float m_FhurtMax = 1;

    private float m_FhurtTime;
    private bool m_isShaderUp;
    private float alpha;

    private Material m_materialHurt => m_render.OwnMaterial;

    /// <param name="length">Seconds of the run.</param>
    public void SetColorByTime(float length) => initData(DynamicData.RunTime + length);

    protected override void Activated() => initData(-1);

    protected override void Step()
    {
        if (DynamicData.RunTime <= m_FhurtTime)
        {
            Show(alpha + (m_isShaderUp ? m_FhurtSpeed : -m_FhurtSpeed) * Clock.Delta);
            m_isShaderUp = m_isShaderUp ? alpha < m_FhurtMax : alpha <= 0;
        }
        else if (alpha > 0)
        {
            Show(0);
        }
    }

    private void initData(float end)
    {
        (m_FhurtTime, m_isShaderUp) = (end, true);
        Show(0);
    }

    private void Show(float strength)
    {
        alpha = Math.Clamp(strength, 0, m_FhurtMax);
        m_materialHurt.Colour = m_materialHurt.Colour with { A = alpha };
    }
}
