namespace Tumbleway.Game;

/// <summary>The strip of a banner at the bottom: all other panels end above it, and it stays before them.</summary>
public sealed class BottomBannerUI : Component
{
    public const string c_name = "BottomBannerUI";

    public LayoutRect Strip = null!;

    public static bool isShow { get; private set; }

    private static LayoutRect Root => UIManager.instance.UIRoot.Layout();

    public static void Show()
    {
        Root.Margins = new Vector4(0, 0, 0, GameHelper.ShowPanelPoor<BottomBannerUI>(c_name).Strip.Height);
        isShow = true;
    }

    public static void Hide()
    {
        if (isShow)
        {
            GameHelper.HidePanelPoor(c_name);
            Root.Margins = Vector4.Zero;
            isShow = false;
        }
    }

    protected override void Activated() => UIManager.instance.PanelEvent += StayInFront;

    protected override void Deactivated() => UIManager.instance?.PanelEvent -= StayInFront;

    private void StayInFront(string panelName, bool isShown, List<SceneObject> pool)
    {
        if (panelName != c_name)
        {
            Owner.SiblingIndex = int.MaxValue;
        }
    }
}
