namespace Tumbleway.Game;

/// <summary>A bar that fills over and over, each layer in the next colour, and catches up with its value by itself.</summary>
public sealed class UIProgressColor : Component
{
    private const float LeastStep = 0.1f;

    /// <summary>The size of one layer.</summary>
    public int m_valueMax = 1;

    public Image m_imageBackground = null!;
    public Image m_imageForeground = null!;
    public Colour m_colorInitBackground;
    public List<Colour> m_listColor = [Colour.White];
    public float m_speedTime = 1;

    private float m_value;
    private float m_valueCurrent;
    private float? m_FMaxSizeX;

    public void init(float value)
    {
        m_value = value;
        Refresh();
    }

    public void initImmediate(float value)
    {
        m_valueCurrent = value;
        init(value);
    }

    public int GetMaxValue() => m_valueMax;

    public void SetMaxValue(int maxValue)
    {
        m_valueMax = maxValue;
        Refresh();
    }

    /// <summary>The first call only measures the full width.</summary>
    public void Refresh()
    {
        if (m_FMaxSizeX is not { } fullWidth)
        {
            m_FMaxSizeX = m_imageForeground.Layout.Width;
            return;
        }
        var layers = Math.Max(0, (int)m_valueCurrent / m_valueMax);
        m_imageBackground.Colour = layers == 0 ? m_colorInitBackground : m_listColor[(layers - 1) % m_listColor.Count];
        m_imageForeground.Colour = m_listColor[layers % m_listColor.Count];
        m_imageForeground.Layout.Width = (m_valueCurrent - layers * m_valueMax) * fullWidth / m_valueMax;
    }

    protected override void Step()
    {
        if (m_valueCurrent != m_value)
        {
            var stride = MathF.Max(LeastStep, Clock.Delta * MathF.Abs(m_value - m_valueCurrent) / m_speedTime);
            m_valueCurrent = Maths.MoveTowards(m_valueCurrent, m_value, stride);
            Refresh();
        }
    }
}
