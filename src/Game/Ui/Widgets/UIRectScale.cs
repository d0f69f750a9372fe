namespace Tumbleway.Game;

/// <summary>Makes its box as wide or as high as the whole interface.</summary>
public sealed class UIRectScale : Element
{
    public bool m_width = true;
    public bool m_height = true;

    protected override void Started() =>
        Layout.Size = new Vector2(m_width ? GameHelper.s_rect.X : Layout.Width, m_height ? GameHelper.s_rect.Y : Layout.Height);
}
