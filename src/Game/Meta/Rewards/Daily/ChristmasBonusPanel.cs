namespace Tumbleway.Game;

/// <summary>The winter parcel, once for each player.</summary>
public sealed class ChristmasBonusPanel : AutoFitLanguage
{
    public const string c_name = "ChristmasRewardPanel";

    private const string TakenKey = "IsGetChristmasReward";
    private const int DepthAboveTop = 200;

    private static readonly ChestPrize Gift = new((int)ItemID.Diamond, 20);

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

    /// <summary>However the parcel is closed, it is opened.</summary>
    public void OnClose() => OnclickGetBonus();

    public void OnclickGetBonus()
    {
        GameHelper.HidePanelPoor(c_name);
        if (!isGetBonus)
        {
            using (Settings.Together())
            {
                isGetBonus = true;
                ItemManager.instance.AddItem(Gift.itemId, Gift.count);
            }
            ShowOpenBoxPanel.Show([Gift], null, ChestSkin.Gift);
        }
    }
}
