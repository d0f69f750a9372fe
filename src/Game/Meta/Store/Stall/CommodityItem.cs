namespace Tumbleway.Game;

/// <summary>A card of the stall. A pet or a hero is sold once, anything else again and again.</summary>
public sealed class CommodityItem : Component
{
    private const int LastPet = 37;

    public Image commodityImage = null!;
    public Label commodityName = null!;
    public Label price = null!;

    /// <summary>Marks what the player owns already.</summary>
    public SceneObject getLabel = null!;

    public Button priceBtn = null!;
    public Hop Joy = null!;

    private ActiveCommodity? commod;

    public static bool isPet(int id) => id is >= (int)ItemID.Pet1 and <= LastPet;

    public static bool idPetOrRole(int id) =>
        isPet(id) || (id >= RoleManager.FirstRoleId && id < RoleManager.FirstRoleId + HeroCarousel.Count);

    public void Init(ActiveCommodity goods)
    {
        commod = goods;
        GameHelper.SetSpriteCustom(commodityImage, goods.SpriteName);
        commodityName.Text = goods.ItemName;
        price.SetNumber(goods.Price);
        price.Icon = Sprite.Find(ItemManager.instance.GetItem(goods.PayType).spriteName);
        Refresh();
    }

    /// <summary>A press on the picture tells what the thing does.</summary>
    public void Tell()
    {
        if (commod is not null)
        {
            RewardItemUI.TellOf(ItemManager.instance.GetItem(commod.ItemIndex), Joy);
        }
    }

    public void OnClickBuy()
    {
        var items = ItemManager.instance;
        if (commod is not { } goods)
        {
            return;
        }

        if (!goods.IsAffordable)
        {
            UIManager.instance.Tips.ShowRefusal(
                GameHelper.Format("KeySthNotEnough", GameHelper.GetStrByCHS(items.GetItem(goods.PayType).name)));
            return;
        }

        using (Settings.Together())
        {
            items.AddItem(goods.PayType, -goods.Price);
            items.AddItem(goods.ItemIndex, goods.Count);
        }
        Joy.Play();
        MusicManager.PlayOneShotUI("goalReward");
        GameHelper.ShowGain(goods.ItemIndex, goods.Count, from: commodityImage.Owner);
        Refresh();
    }

    protected override void Activated()
    {
        GameHelper.addListenerCount(OnItemCountChanged);
        Refresh();
    }

    protected override void Deactivated() => GameHelper.removeListenerCount(OnItemCountChanged);

    private void OnItemCountChanged(int itemId)
    {
        if (itemId == commod?.PayType)
        {
            Refresh();
        }
    }

    private void Refresh()
    {
        if (commod is { } goods)
        {
            getLabel.Active = idPetOrRole(goods.ItemIndex) && ItemManager.instance.GetItem(goods.ItemIndex).Count > 0;
            priceBtn.Owner.Active = !getLabel.Active;
            priceBtn.ShowToll(goods.IsAffordable ? Toll.Free : Toll.TooMuch, goods.IsAffordable ? "teal" : null);
            priceBtn.Tell((ItemID)goods.PayType, goods.Price, purpose: goods.ItemName);
        }
    }
}
