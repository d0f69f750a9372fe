namespace Tumbleway.Game;

/// <summary>A gift that comes by the clock. What is inside shows from the start.</summary>
public sealed class RewardTimeItemButton : Component
{
    public int m_version = 1;
    public Label m_timer = null!;
    public Image m_slider = null!;
    public RewardItemUI m_listReward = null!;
    public Group m_rewardButton = null!;
    public Hop m_objectAnimation = null!;
    public Confetti Burst = null!;

    private static RewardTimeManager Gifts => RewardTimeManager.instance;

    public bool m_isGet => Clock.Now >= Gifts.getDateTimeByVersion(m_version);

    public void OnClickGetReward()
    {
        if (Gifts.Take(m_version) is [_, ..] gift)
        {
            Burst.Play();
            GameHelper.ShowGains(gift);
        }
        else
        {
            GameHelper.ShowRefusal("GiftNotYet");
        }
    }

    protected override void Activated()
    {
        Gifts.addListener(init);
        this.RefreshEvery(1, init);
    }

    protected override void Deactivated() => Gifts.removeListener(init);

    private void init()
    {
        var (step, left) = (Gifts.getRewardTimeItemByVersion(m_version), Gifts.getDateTimeByVersion(m_version) - Clock.Now);
        var isDue = left <= TimeSpan.Zero;
        m_listReward.init(step.rewardItems[0], "{0}");
        m_timer.Text = isDue ? "GiftReady" : UITimer.Format(left, TypeTimer.Minuts_Seconds);
        m_slider.FillAmount = isDue ? 1 : 1 - (float)left.TotalSeconds / step.time;
        (m_rewardButton.Grey, m_objectAnimation.IsOn) = (!isDue, isDue);
    }
}
