namespace Tumbleway.Game;

/// <summary>To the wings of the shown hero.</summary>
public sealed class WingsDoor : HubDoor
{
    public override bool IsThere => WingManager.instance.IData.Count > 0;

    /// <summary>The shown hero could have wings now.</summary>
    public override bool HasBargain => UIMain.instance?.Carousel.m_roleAttr is { wingConfig: { } wings } role
        && role.isGet() && GameHelper.isUnlockDontPay(wings);

    public void OnClickWing()
    {
        var wings = UIMain.instance?.Carousel.m_roleAttr.wingConfig;
        UIMain.Hide();
        UIWing.Show(wings?.Iitem.itemId ?? (int)ItemIDCustom.Wing, callback_wing);
    }

    private static void callback_wing() => UIMain.ShowAgain(UIWing.HeroToSee);
}
