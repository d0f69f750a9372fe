/*
 * Gathers the sprites once at creation, then moves an image through them by adding up the time of
 * each step. Without a matching sprite, or with a rate below 1, the image stays as it is.
 */
namespace Tumbleway.Game;

/// <summary>Shows the sprites whose names begin alike one after the other.</summary>
public sealed class ImageSpriteAnimation : Component
{
    public string imagePrefix = "finger";

    /// <summary>Pictures a second.</summary>
    public int m_fps = 5;

    public bool m_loop = true;

    private List<Sprite> m_spriteList = [];
    private bool m_play;
    private int m_curIndex;
    private float m_delta;

    private Image mImage => field ??= Owner.Require<Image>();

    protected override void Created()
    {
        m_spriteList = ImageUtil.GetSpriteWithPrefix(imagePrefix);
        m_play = m_spriteList.Count > 0;
    }

    protected override void Step()
    {
        if (!m_play || m_fps < 1)
        {
            return;
        }
        m_delta += Clock.Delta;
        if (m_delta <= 1f / m_fps)
        {
            return;
        }
        // The surplus time is kept, so the rate holds on average: at 5 a second, 0.23 leaves 0.03.
        m_delta -= 1f / m_fps;
        // Without looping, it stops after showing the first sprite again.
        if (++m_curIndex == m_spriteList.Count)
        {
            (m_curIndex, m_play) = (0, m_loop);
        }
        mImage.Sprite = m_spriteList[m_curIndex];
    }
}
