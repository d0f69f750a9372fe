namespace Tumbleway.Game;

/// <summary>The gift that stands beside the hero in the hub: knows what may be in it, and opens as every present does.</summary>
public sealed class UIVideoBoxReward : Component, IPreviewed
{
    public const string c_name = "UIVideoBox";

    private const int DepthAboveTop = 100;

    public List<SevenDayItem> VideoBoxReward = [];

    public static void Show() =>
        GameHelper.ShowPanelPoor<UIVideoBoxReward>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).Open();

    void IPreviewed.Preview() => Open();

    private void Open()
    {
        var reward = Chance.Pick(VideoBoxReward).Iitem;
        Prizes.Give(reward.itemId, reward.Count);
        GameHelper.HidePanelPoor(c_name);
        ShowOpenBoxPanel.Unwrap(reward);
    }
}
