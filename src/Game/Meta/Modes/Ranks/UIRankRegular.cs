using System.Text.RegularExpressions;

namespace Tumbleway.Game;

/// <summary>The rules of the leaderboard, and what each place wins.</summary>
public sealed class UIRankRegular : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UIRankRegular";

    private const int DepthAboveTop = 500;

    public Label TextInfo = null!;

    /// <summary>Stand in the template, one for each range of places.</summary>
    public List<UIRankReward> Ranges = [];

    public static void Show() => GameHelper.ShowPanelPoor(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview() => Show();

    protected override void Activated()
    {
        TextInfo.Text = Regex.Unescape(GameHelper.GetStrByKey("KeyUIRankInstruction"));
        var place = 1;
        foreach (var range in Ranges)
        {
            var reward = DataController.instance.RankMgr?.GetRankRewardByRankNum(place);
            range.Owner.Active = reward is not null;
            if (reward is not null)
            {
                range.Refresh(reward);
                place = reward.RankNumArr[^1] + 1;
            }
        }
    }
}
