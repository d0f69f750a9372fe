namespace Tumbleway.Game;

/// <summary>A prize for lucky letters: what it is, how many, and what it is good for.</summary>
public sealed class RedPaperItemData : Component
{
    public RewardItemUI m_spriteIcon = null!;
    public Label m_labelName = null!;
    public Label m_labelDescription = null!;

    public void init(RedPaperItem prize)
    {
        var item = ItemManager.instance.GetItem(prize.rewardID);
        m_spriteIcon.init(prize.rewardID, prize.rewardNumber);
        m_labelName.Text = item.NameIn(0);
        m_labelDescription.Text = item.AboutIn(0);
    }
}
