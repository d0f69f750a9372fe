namespace Tumbleway.Game;

/// <summary>To the market stall, once the player has found something to pay with there.</summary>
public sealed class StallDoor : HubDoor
{
    private List<ActiveCommodity> goods = [];

    public override bool IsThere => goods.Exists(static row =>
        ItemManager.instance.GetItem(row.PayType).Count > 0 || ModelLevelRewardManage.instance.HasGiven(row.PayType));

    public override bool HasBargain => goods.Exists(row => row.IsAffordable);

    public void OnClickActivePanel() => ActiveUI.Show();

    protected override void Created() => goods = ActiveUI.LoadGoods();
}
