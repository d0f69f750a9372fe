namespace Tumbleway.Game;

/// <summary>Draws a number as a row of sprites, one for each character.</summary>
public sealed class UINumber : Component
{
    public List<Image> m_listSprite = [];

    /// <summary>Where the object's origin lies in the number, as shares of its size.</summary>
    public Vector2 m_anchor = new(0.5f);

    /// <summary>The name of a character's sprite; "{0}" is the character.</summary>
    public string m_stringName = "digit-{0}";

    /// <summary>The count of characters times the width of the first.</summary>
    public float width { get; private set; }

    public float height { get; private set; }

    public void initAnichor() => m_anchor = Vector2.Clamp(m_anchor, Vector2.Zero, Vector2.One);

    public void init(string number)
    {
        if (m_listSprite.Count == 0)
        {
            return;
        }
        m_listSprite.ShowFirst(number.Length);
        for (var i = 0; i < number.Length; i++)
        {
            ImageUtil.SetSprite(m_listSprite[i], string.Format(m_stringName, number[i]));
            m_listSprite[i].SetNativeSize();
        }

        var first = m_listSprite[0].PreferredSize;
        (width, height) = (first.X * number.Length, number == "" ? 0 : first.Y);
        initAnichor();
        var edge = -m_anchor.X * width;
        foreach (var image in m_listSprite.Take(number.Length))
        {
            image.Owner.LocalPosition = new Vector3(edge + image.PreferredSize.X / 2, height * (0.5f - m_anchor.Y), 0);
            edge += image.PreferredSize.X;
        }
    }
}
