using System.Diagnostics;

namespace Tumbleway.Game;

/// <summary>
/// Invites to the players' group or page, and thanks once whoever comes back from there. Without an address nothing opens it.
/// </summary>
public sealed class UIFacebookGroup : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UIFaceBookgroup";

    private const int DepthAboveTop = 200;
    private const int Thanks = 20;
    private const string FollowedKey = "isclickJoin";
    private const string ThankedKey = "JoinFacebookGroupTimes";

    public Label GroupInfoText = null!;

    // What only an invitation to a group shows, and what only one to a page does.
    public List<SceneObject> FacebookGroup = [];
    public List<SceneObject> FacebookPage = [];

    /// <summary>Where the group is. The game has none.</summary>
    public static string groupAddress { get; set; } = "";

    /// <summary>The player has gone to the group and isn't back yet.</summary>
    public static bool isclickJoin
    {
        get => PlayerUtils.GetBool(FollowedKey);
        set => PlayerUtils.Save(FollowedKey, value);
    }

    public static void Show()
    {
        if (groupAddress == "")
        {
            GameHelper.ShowAlertTipWithKey("FBGroupIsNull");
            return;
        }
        GameHelper.ShowPanelPoor<UIFacebookGroup>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).Init();
    }

    public void onclickToFBGroup()
    {
        if (Uri.TryCreate(groupAddress, UriKind.Absolute, out var address) && address.Scheme == Uri.UriSchemeHttps)
        {
            isclickJoin = true;
            using var browser = Process.Start(new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true });
        }
    }

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview() => Init();

    protected override void Resumed()
    {
        if (isclickJoin)
        {
            using var together = Settings.Together();
            isclickJoin = false;
            GetReward();
        }
    }

    private static void GetReward()
    {
        if (!PlayerUtils.GetBool(ThankedKey))
        {
            PlayerUtils.Save(ThankedKey, true);
            ItemManager.instance.AddItem(ItemID.Diamond, Thanks);
            GameHelper.ShowAlertTipWithKey("UnFBBonus");
        }
    }

    private void Init()
    {
        var isGroup = groupAddress.Contains("group", StringComparison.Ordinal);
        GroupInfoText.Text = isGroup ? "GroupInvitation" : "PageInvitation";
        FacebookGroup.ForEach(part => part.Active = isGroup);
        FacebookPage.ForEach(part => part.Active = !isGroup);
    }
}
