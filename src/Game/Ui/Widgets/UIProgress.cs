namespace Tumbleway.Game;

/// <summary>A bar of segments, centred on the places where its first slot and its first filling stood.</summary>
public sealed class UIProgress : Component
{
    public int minValue;
    public int maxValue = 1;
    public List<Image> m_listImageBackground = [];
    public List<Image> m_listImageForeground = [];
    public int m_IImageCount;
    public Vector3 m_vec3Interval;
    public Signal onValueChange = new();

    private Vector3? m_vec3StartBackground;
    private Vector3? m_vec3StartForeground;

    public int value { get; private set; }

    public void init(int newValue)
    {
        value = newValue;
        var filled = (int)MathF.Floor((float)(value - minValue) * m_IImageCount / (maxValue - minValue));
        Lay(m_listImageBackground, m_IImageCount, ref m_vec3StartBackground, siblingIndex: 0);
        Lay(m_listImageForeground, Math.Min(filled, m_IImageCount), ref m_vec3StartForeground, siblingIndex: int.MaxValue);
        onValueChange.Raise(Owner);
    }

    private void Lay(List<Image> segments, int count, ref Vector3? middle, int siblingIndex)
    {
        middle ??= segments[0].Owner.LocalPosition;
        segments.ShowFirst(count);
        for (var i = 0; i < Math.Min(count, segments.Count); i++)
        {
            segments[i].Owner.SiblingIndex = siblingIndex;
            segments[i].Owner.LocalPosition = middle.Value + m_vec3Interval * ImageRow.FromMiddle(i, m_IImageCount);
        }
    }
}
