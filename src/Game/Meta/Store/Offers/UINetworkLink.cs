namespace Tumbleway.Game;

/// <summary>A small gift for connecting to a network, given once. The game needs none, so nothing opens it.</summary>
public sealed class UINetworkLink : Panel<UINetworkLink>
{
    public const string c_name = "UINetworkLink";

    private const int Depth = 1000;

    [Names<Item>] public int itemID;
    public int itemCount;

    /// <summary>The gift still waits.</summary>
    private static bool m_isGetNetLink
    {
        get => PlayerUtils.GetInt("UINetworkLink_isGetNetLink") == 0;
        set => PlayerUtils.Save("UINetworkLink_isGetNetLink", value ? 0 : 1);
    }

    public static void Show()
    {
        if (!GameHelper.IsGP)
        {
            GameHelper.ShowPanelPoor<UINetworkLink>(c_name, Depth);
        }
    }

    public void OnClickGet()
    {
        if (m_isGetNetLink)
        {
            using var together = Settings.Together();
            m_isGetNetLink = false;
            ItemManager.instance.AddItem(itemID, itemCount);
            GameHelper.ShowGain(itemID, itemCount);
        }
        else
        {
            GameHelper.ShowRefusal("已领取!");
        }
        OnClose();
    }

    public void OnClose()
    {
        GameHelper.HidePanelPoor(c_name, isDestroy: true);
        PackagePushManage.Show(TypePos.LoadingToCover);
    }
}
