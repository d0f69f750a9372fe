namespace Tumbleway.Game;

/// <summary>Tells that the gift beside the hero opens for a video, before one begins.</summary>
public sealed class VideoBoxOffer : Panel<VideoBoxOffer>, IPreviewed
{
    public const string c_name = "VideoBoxOffer";

    private const int DepthAboveTop = 100;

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
}
