namespace Tumbleway.Game;

/// <summary>A gift of the journey: grey until its level is passed, then it can be opened once.</summary>
public sealed class ModelLevelRewardButton : Component
{
    public Group m_objectButton = null!;
    public Hop Call = null!;

    /// <summary>What is inside; it comes up for a moment at each press.</summary>
    public GiftBubble Inside = null!;

    public List<RewardItemUI> m_listReward = [];
    public SceneObject Taken = null!;
    public Confetti Burst = null!;

    private ModelLevelReward? m_reward;
    private int m_level;

    /// <summary>It can be opened now.</summary>
    private bool IsReady => m_reward is { isGet: false } gift && gift.LevelID == m_level;

    /// <param name="level">The level for which the player stands here.</param>
    public void init(ModelLevelReward? reward, int level)
    {
        (m_reward, m_level) = (reward, level);
        Owner.Active = reward is not null;
        Inside.Hide();
        if (reward is not null)
        {
            m_listReward.Show(reward.listItem);
            Refresh();
        }
    }

    public void Refresh()
    {
        m_objectButton.Grey = !IsReady && m_reward is { isGet: false };
        m_objectButton.Alpha = m_reward!.isGet ? 0.6f : 1;
        Taken.Active = m_reward.isGet;
        Call.IsOn = IsReady;
        Owner.Require<Button>().Tell(IsReady ? Toll.Gift : Toll.Free);
    }

    public void OnClickGet()
    {
        if (m_reward!.isGet)
        {
            GameHelper.ShowRefusal("已领取!");
            return;
        }
        // First, so that what is said rises clear of it.
        Inside.Show();
        if (IsReady)
        {
            m_reward.getReward();
            Refresh();
            Burst.Play();
            KeyboardControl.GoOn();
        }
        else
        {
            GameHelper.ShowAlertTipStright(GameHelper.Format("GiftFromLevel", m_reward.LevelID));
        }
    }
}
