namespace Tumbleway.Game;

/// <summary>A chest for sale, or the free one of the day.</summary>
public sealed class ChestBoxOffer : Component
{
    public Image ItemIcon = null!;
    public SceneObject Shine = null!;
    public SceneObject timeBg = null!;
    public Label txt_timecountdown = null!;
    public SceneObject OpenBoxGetRewardBtn = null!;
    public Button BtnChargeGetBtn = null!;

    private ChestBoxShowItem box = null!;

    public void InitChargeBoxItem(ChestBoxShowItem chest)
    {
        box = chest;
        box.NoteSeen();
        GameHelper.SetSpriteCustom(ItemIcon, box.spriteIcon);
        var isFree = box.isCanGetReward;
        OpenBoxGetRewardBtn.Active = Shine.Active = isFree;
        timeBg.Active = !isFree && box.boxType == BoxType.Free;
        BtnChargeGetBtn.Owner.Active = !isFree && box.boxType != BoxType.Free;
        if (timeBg.Active)
        {
            txt_timecountdown.Text = ChestBoxItem.GetHMS(box.SecondsLeft);
        }
        if (BtnChargeGetBtn.Owner.Active)
        {
            var isDiamonds = box.Currency == ItemID.Diamond;
            BtnChargeGetBtn.Dress(isDiamonds ? "blue" : "yellow", $"{box.boxPrice}", isDiamonds ? "gem" : "coin");
        }
    }

    /// <summary>Buys it, or opens the free one.</summary>
    public void OnclickChargeGet()
    {
        if (ChestBoxManager.instance.Open(box) is { } prizes)
        {
            ChestBoxPanel.instance!.Refresh();
            ShowOpenBoxPanel.Show(prizes, ChestBoxPanel.instance.Refresh);
        }
        else if (box.boxType != BoxType.Free)
        {
            GameHelper.CostNullCallback((int)box.Currency, box.boxPrice - ItemManager.instance.GetItem(box.Currency).Count);
        }
    }
}
