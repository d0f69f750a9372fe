namespace Tumbleway.Game;

/// <summary>To the VIP club.</summary>
public sealed class VipClubDoor : HubDoor
{
    public override bool IsThere => VIPManager.instance.IData.Count > 0;

    public override bool HasNews => UIVIP.HasGift;

    public override bool IsTooDear =>
        VIPManager.instance.IData.All(static tier => !tier.isGet() && !GameHelper.isUnlockDontPay(tier));

    public void OnClickClub() => UIVIP.Show(callback: static () => UIMain.instance.OrNull()?.Buttons.Redraw());
}
