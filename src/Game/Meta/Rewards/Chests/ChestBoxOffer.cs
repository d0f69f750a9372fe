namespace Tumbleway.Game;

/// <summary>A chest for sale, or the free one of the day.</summary>
public sealed class ChestBoxOffer : Component
{
    /// <summary>Where the time stands: alone at the foot of the card, or above a price.</summary>
    private static readonly (Vector2 Alone, Vector2 AbovePrice) timePlaces = (new(0, 58), new(0, 128));

    public Image Card = null!;
    public Image Badge = null!;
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
        (Card.Ramp, Badge.Sprite, Title.Text) = box.boxType switch
        {
            BoxType.Coins => ("yellow", Sprite.Find("coins"), "ChestOfCoins"),
            BoxType.Diamonds => ("blue", Sprite.Find("gems"), "ChestOfGems"),
            _ => ("teal", Sprite.Find("gift"), isFree ? "ChestFree" : "ChestFreeIn"),
        };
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

    /// <summary>Buys it, or opens the free one.</summary>
    public void OnclickChargeGet()
    {
        var panel = ChestBoxPanel.instance!;
        if (!box.isCanGetReward && !panel.TakePress())
        {
            return;
        }
        if (ChestBoxManager.instance.Open(box) is { } prizes)
        {
            panel.Refresh();
            ShowOpenBoxPanel.Show(prizes, panel.ComeBack, box.Skin);
        }
        else if (box.boxType != BoxType.Free)
        {
            ShortfallDialog.Show(box.Currency, box.boxPrice);
        }
    }
}
