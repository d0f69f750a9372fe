namespace Tumbleway.Game;

/// <summary>What was in the gift that stands beside the hero in the hub.</summary>
public sealed class UIVideoBoxReward : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UIVideoBox";

    private const int DepthAboveTop = 100;

    public List<SevenDayItem> VideoBoxReward = [];
    public RewardItemUI Cell = null!;
    public Label InfoText = null!;

    /// <summary>What it is good for.</summary>
    public Label About = null!;

    private Item? curReward;

    public static void Show() =>
        GameHelper.ShowPanelPoor<UIVideoBoxReward>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).Draw();

    public void OnClose() => OnclickGetReward();

    public void OnclickGetReward()
    {
        GameHelper.HidePanelPoor(c_name);
        (var reward, curReward) = (curReward, null);
        if (reward is not null)
        {
            GameHelper.ShowGain(reward.itemId, reward.Count, from: Cell.m_icon?.Owner);
        }
    }

    void IPreviewed.Preview() => Draw();

    /// <summary>The gift belongs to the player from here on; the panel only shows it.</summary>
    private void Draw()
    {
        curReward = Chance.Pick(VideoBoxReward).Iitem;
        Prizes.Give(curReward.itemId, curReward.Count);
        Cell.init(curReward, curReward.Count > 1 ? RewardItemUI.CountFormat : "");
        InfoText.Text = curReward.LocalName();
        About.Text = curReward.description;
    }
}
