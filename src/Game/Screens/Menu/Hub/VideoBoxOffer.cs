namespace Tumbleway.Game;

/// <summary>Tells what is in the gift beside the hero, and that it opens for a video, before one begins.</summary>
public sealed class VideoBoxOffer : Panel<VideoBoxOffer>, IPreviewed
{
    public const string c_name = "VideoBoxOffer";

    private const int DepthAboveTop = 100;

    public RewardItemUI Contents = null!;
    public Label Name = null!;
    public Button Watch = null!;

    public static void Show() => GameHelper.ShowPanelPoor<VideoBoxOffer>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);

    public void OnClickWatch()
    {
        OnClose();
        SelectSceneControl.instance?.OnclickVideoBox();
    }

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview()
    {
    }

    protected override void Activated()
    {
        Contents.init(UIVideoBoxReward.Packed);
        Name.Text = UIVideoBoxReward.Packed.name;
        Watch.OfferVideo(isOpen: true, "ShopWatch");
    }
}
