namespace Tumbleway.Game;

/// <summary>A chest for sale, or the free one of the day.</summary>
public sealed class ChestBoxOffer : Component
{
    /// <summary>Where the time stands: alone at the foot of the card, or above a price.</summary>
    private static readonly (Vector2 Alone, Vector2 AbovePrice) timePlaces = (new(0, 58), new(0, 128));

    public Image Card = null!;
    public SceneObject Badge = null!;
    public Image ItemIcon = null!;
    public SceneObject Shine = null!;
    public Label Title = null!;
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
        Card.Ramp = box.boxType switch { BoxType.Coins => "yellow", BoxType.Diamonds => "blue", _ => "teal" };
        Badge.Active = box.boxType == BoxType.Free;
        Title.Text = box.Title;
        OpenBoxGetRewardBtn.Active = Shine.Active = isFree;
        timeBg.Active = !isFree && box.isCyclicity;
        BtnChargeGetBtn.Owner.Active = !isFree && box.boxType != BoxType.Free;
        Title.Owner.Active = !timeBg.Active || !BtnChargeGetBtn.Owner.Active;
        if (timeBg.Active)
        {
            timeBg.Layout().At = Title.Owner.Active ? timePlaces.Alone : timePlaces.AbovePrice;
            txt_timecountdown.Text = ChestBoxItem.GetHMS(box.SecondsLeft);
        }
        if (BtnChargeGetBtn.Owner.Active)
        {
            BtnChargeGetBtn.ShowPrice(box.Currency, box.boxPrice);
        }
    }

    /// <summary>Opens the free one. What can be in the others is shown first.</summary>
    public void OnclickChargeGet()
    {
        if (box.isCanGetReward)
        {
            ChestBoxPanel.Open(box);
        }
        else if (box.boxType != BoxType.Free)
        {
            ChestCard.Show(box);
        }
    }
}
