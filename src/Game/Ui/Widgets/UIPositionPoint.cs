namespace Tumbleway.Game;

/// <summary>The dots that tell which page of a carousel shows.</summary>
public sealed class UIPositionPoint : Component
{
    public List<Image> m_listNode = [];
    public float m_nodeInterval = 50;
    public Sprite? m_spriteNodesEmpty;
    public Sprite? m_spriteNodesFill;

    public void init(int index, int count)
    {
        m_listNode.ShowFirst(count);
        for (var i = 0; i < Math.Min(count, m_listNode.Count); i++)
        {
            m_listNode[i].Owner.LocalPosition = new Vector3(m_nodeInterval * ImageRow.FromMiddle(i, count), 0, 0);
            GameHelper.SetSpriteCustom(m_listNode[i], i == index ? m_spriteNodesFill : m_spriteNodesEmpty);
        }
    }
}
