namespace Tumbleway.Game;

/// <summary>A row of stars or hearts: filled ones, then ones of a second kind, then empty ones.</summary>
public sealed class UILevelStar : Component
{
    public const int KeepCount = -1;
    public const int StarsOfALevel = 3;

    /// <summary>Further icons are copies of the first; a <see cref="LineUp"/> on the row places them.</summary>
    public List<Image> m_listBlood = [];

    public Sprite? m_stringBlood;
    public Sprite? m_stringOther;
    public Sprite? m_stringEmpty;

    private int m_bloodNumber;

    /// <param name="other">The index below which icons that are not filled are of the second kind.</param>
    /// <param name="maxLevel">How many icons show.</param>
    public void init(int var, int other = 0, int maxLevel = KeepCount)
    {
        RefreshImageCount(maxLevel);
        m_bloodNumber = Math.Clamp(var, 0, m_listBlood.Count);
        for (var i = 0; i < m_listBlood.Count; i++)
        {
            GameHelper.SetSpriteCustom(m_listBlood[i], i < m_bloodNumber ? m_stringBlood : i < other ? m_stringOther : m_stringEmpty);
        }
    }

    public void RefreshImageCount(int count)
    {
        if (count == KeepCount)
        {
            return;
        }
        if (m_listBlood.Count == 0 && count > 0)
        {
            m_listBlood.Add(new SceneObject("image0", Owner).Add<Image>(image => image.Layout.Size = m_stringBlood?.Size ?? default));
        }
        m_listBlood.ShowFirst(count);
    }

    public int GetBloodNumber() => m_bloodNumber;

    public int GetBloodCount() => m_listBlood.Count;
}
