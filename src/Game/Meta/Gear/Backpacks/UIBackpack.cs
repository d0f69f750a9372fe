namespace Tumbleway.Game;

/// <summary>
/// The screen on which backpacks are bought, embellished and put on. As long as the player lacks a pack, a chest stands on the last page,
/// with an offer in it.
/// </summary>
public sealed class UIBackpack : CollectionScreen
{
    public const string c_name = "UIBackpack";

    private const int PackPage = (int)ItemIDCustom.Package;

    /// <summary>Nobody knows which pack the chest offers until it is open.</summary>
    [Names<LangVersionItem>] private const string ChestName = "ItemPack";

    /// <summary>Puts it on the heroes' backs.</summary>
    public Button Carry = null!;

    /// <summary>Where the backpacks stand once they are there.</summary>
    public List<ShelfToy> Shelf = [];

    /// <summary>Carries them. No backpack is in the chest, so the shelf isn't there beside it.</summary>
    public SceneObject ShelfBoard = null!;

    /// <summary>Says what one is good for that the player doesn't have yet.</summary>
    public SceneObject ShelfTitle = null!;

    /// <summary>Leads to the VIP club while there is a tier to join.</summary>
    public SceneObject m_objectVIP = null!;

    public TweenPlayer m_tweenVIP = null!;

    private static BackpackManager Backpacks => BackpackManager.instance;

    private static PackageConfigUI? Chest => UIHelper.HasPacks ? PackageManager.instance.getPackConfigByItemID(PackPage) : null;

    protected override IReadOnlyList<IPayData> Pages => Chest is { } chest ? [.. Backpacks.IData, chest] : Backpacks.IData;

    protected override string Showcase => ModelFamily.Backpack;

    private bool IsChest => Shown is PackageConfigUI;

    /// <summary>Opens on something that the player doesn't have yet, or else on the backpack that is worn.</summary>
    public static void Show(CallBack_Void? callback)
    {
        List<IPayData> missing = [.. GameHelper.getListAvailableUnlock(Backpacks)];
        if (Chest is { } chest)
        {
            missing.Add(chest);
        }
        UIModelShow.ShowBackground(ModelFamily.Backpack, null);
        var screen = GameHelper.ShowPanelPoor<UIBackpack>(c_name);
        screen.m_tweenVIP.Restart();
        screen.Open(DayDraw.Pick(missing) ?? Backpacks.ByItemID(Backpacks.ICurrentID), callback);
    }

    public void OnClickToy(int index) => TurnTo(Backpacks.IData[index]);

    public void OnClickCarry()
    {
        Backpacks.ICurrentID = Shown.Iitem.itemId;
        GameHelper.ShowAlertTip("装备成功");
        Board.HopModel();
        Redraw();
    }

    /// <summary>The chest opens, and shows one of the packs that the player lacks. Whoever presses on only has to wait.</summary>
    public override void OnClickBuy()
    {
        if (!IsChest)
        {
            base.OnClickBuy();
        }
        else if (UIModelShow.instance is { m_model0.IsChestOpening: false } stage)
        {
            stage.PlayTreasureAnimation(static () => UIHelper.ShowRandomPackage(isForse: false));
        }
    }

    protected override void ShowPrices()
    {
        base.ShowPrices();
        if (IsChest)
        {
            Board.Buy.init(null, static () => true, "免费开启");
            Board.Buy.Owner.Get<Button>()?.ShowToll(Toll.On);
            Board.Quick.Withdraw();
        }
    }

    protected override void ShowModel()
    {
        base.ShowModel();
        Backpacks.syncBackpackByItemID(IsChest ? IManager.NoneChosen : Shown.Iitem.itemId);
    }

    protected override void Redraw()
    {
        base.Redraw();
        Board.Strength.Owner.Parent!.Active = false;
        Board.About.Owner.Active = true;
        if (IsChest)
        {
            // The pack that it stands for may be owned, and has a level then.
            Board.Name.Text = ChestName;
            Board.Grade.Owner.Active = false;
        }
        foreach (var (toy, backpack) in Shelf.Zip(Backpacks.IData))
        {
            toy.Show(backpack, backpack.Iitem.itemId == Backpacks.ICurrentID, backpack == Shown);
        }
        ShelfBoard.Active = !IsChest;
        ShelfTitle.Active = !Shown.isGet();
        m_objectVIP.Active = VIPManager.instance.hasNextLevel() && VIPManager.IsWithinReach;
        Carry.Owner.Active = !IsChest && Shown.isGet();
        if (Backpacks.ICurrentID == Shown.Iitem.itemId)
        {
            Carry.Dress(Toll.Wish, "GearWorn", "heart");
        }
        else
        {
            Carry.Dress(Toll.Free, "GearWear");
        }
    }
}
