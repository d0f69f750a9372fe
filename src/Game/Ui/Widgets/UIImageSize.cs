namespace Tumbleway.Game;

/// <summary>A box into which images are fitted.</summary>
public sealed class UIImageSize : Component
{
    public Vector2 m_vec2Scale = new(100);

    public void setScale(Image? im)
    {
        if (im is not null)
        {
            GameHelper.setScaleBySize(im, m_vec2Scale);
        }
    }
}
