using System.Text.RegularExpressions;

namespace Tumbleway.Game;

/// <summary>Thanks the player and asks for an opinion, for editions that can be rated. Nothing opens it in this one.</summary>
public sealed class FiveStarUI : AutoFitLanguage, IPreviewed
{
    public const string c_name = "FiveStars";

    private const int DepthAboveTop = 500;
    private const string RatedKey = "isclickFiveStar";

    public Label commentTip = null!;

    /// <summary>The player has gone to the page where the game is rated.</summary>
    public static bool isclickJoin => PlayerUtils.GetBool(RatedKey);

    public static void Show()
    {
        var panel = GameHelper.ShowPanelPoor<FiveStarUI>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        panel.commentTip.Text = Regex.Unescape(GameHelper.GetStrByKey("KeyCommentText"));
        MusicManager.instance.StopUIAudio();
        MusicManager.instance.PlayAudioNew("FiveStarUI");
    }

    public void OnClose()
    {
        GameHelper.HidePanelPoor(c_name);
        FeedBackUI.Show();
    }

    void IPreviewed.Preview() => Show();

    /// <summary>Back from the page.</summary>
    protected override void Resumed()
    {
        if (isclickJoin)
        {
            PlayerUtils.Save(RatedKey, false);
            OnClose();
        }
    }
}
