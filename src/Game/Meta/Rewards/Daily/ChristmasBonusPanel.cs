namespace Tumbleway.Game;

/// <summary>The winter parcel, once for each player.</summary>
public sealed class ChristmasBonusPanel : AutoFitLanguage
{
    public const string c_name = "ChristmasRewardPanel";

    private const string TakenKey = "IsGetChristmasReward";
    private const int DepthAboveTop = 200;
    private const int Gift = 20;

    /// <summary>For which the diamonds are seen before they fly to their counter.</summary>
    private const float AdmiredSeconds = 1.1f;

    public SceneObject Parcel = null!;
    public SceneObject Promise = null!;
    public SceneObject Take = null!;

    /// <summary>What comes out of the parcel.</summary>
    public SceneObject Opened = null!;

    /// <summary>The picture of the diamonds.</summary>
    public SceneObject Prize = null!;

    public static bool isGetBonus
    {
        get => PlayerUtils.GetBool(TakenKey);
        set => PlayerUtils.Save(TakenKey, value);
    }

    /// <returns>Whether it came.</returns>
    public static bool Show()
    {
        if (isGetBonus)
        {
            return false;
        }
        GameHelper.ShowPanelPoor(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        return true;
    }

    /// <summary>However the parcel is closed, its diamonds come along.</summary>
    public void OnClose() => OnclickGetBonus();

    protected override void Activated() => ShowOpened(false);

    public void OnclickGetBonus()
    {
        if (!isGetBonus)
        {
            using (Settings.Together())
            {
                isGetBonus = true;
                ItemManager.instance.AddItem(ItemID.Diamond, Gift);
            }
            ShowOpened(true);
            MusicManager.PlayOneShotUI("boxOpenSound1");
            this.CallAfter(AdmiredSeconds, Leave);
        }
        else
        {
            Leave();
        }
    }

    private void Leave()
    {
        this.CancelCall(nameof(Leave));
        if (Opened.Active)
        {
            GameHelper.ShowGain((int)ItemID.Diamond, Gift, from: Prize);
        }
        GameHelper.HidePanelPoor(c_name);
    }

    private void ShowOpened(bool isOpen)
    {
        Parcel.Active = Promise.Active = Take.Active = !isOpen;
        Opened.Active = isOpen;
    }
}
