namespace Tumbleway.Game;

/// <summary>What further buttons of the hub would do. No button does so; the developer's commands call some.</summary>
public sealed class HubExtras : Component
{
    private const int TestDiamonds = 50;
    private const int BannerPosition = 100;

    private bool isShow;

    /// <summary>Shows the flight of the best run once more.</summary>
    public void showHighScoreUI()
    {
        UIMain.Hide();
        LTUIInterface.instance.mInf?.SetHighScoreSceneActive(true);
        HighScoreScene.instance?.ShowHighScoreScene(isNew: false);
    }

    public void OnclickBoxMask() => GameHelper.ShowRefusal("KeyBoxMaskTip");

    public void OnClickPkRank() => UIRank.Show(false, true);

    public void OnClickMechPlane() => BriscoLog.Log("屏蔽机甲入口");

    public void ShowUIShareFaceBook()
    {
        UIShareFaceBook.StrShareCont = "Share information";
        GameHelper.ShowPanelPoor(UIShareFaceBook.c_name);
    }

    /// <summary>Offers diamonds as if some were missing.</summary>
    public void onclickTest() => GameHelper.CostNullCallback((int)ItemID.Diamond, TestDiamonds);

    /// <summary>Shows or hides a banner at the bottom, for which the camera makes room.</summary>
    public void TestBanner()
    {
        isShow = !isShow;
        if (isShow)
        {
            UniversalVideoManager.ShowBanner(BannerPosition);
        }
        else
        {
            UniversalVideoManager.HideBanner();
        }
    }
}
