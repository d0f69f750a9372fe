namespace Tumbleway.Game;

/// <summary>The screen on which backpacks are bought, embellished and put on.</summary>
public sealed class UIBackpack : CollectionScreen
{
    public const string c_name = "UIBackpack";

    public Button Carry = null!;

    private static BackpackManager Backpacks => BackpackManager.instance;

    protected override IReadOnlyList<IPayData> Pages => Backpacks.IData;

    protected override string Showcase => ModelFamily.Backpack;

    /// <summary>Opens on one that the player doesn't have yet, or else on the one that is worn.</summary>
    public static void Show(CallBack_Void? callback)
    {
        var missing = Backpacks.IData.Where(backpack => !backpack.isGet()).ToList();
        UIModelShow.ShowBackground(ModelFamily.Backpack, null);
        GameHelper.ShowPanelPoor<UIBackpack>(c_name)
            .Open(missing.Count > 0 ? Chance.Pick(missing) : Backpacks.ByItemID(Backpacks.ICurrentID), callback);
    }

    public void OnClickCarry()
    {
        Backpacks.ICurrentID = Shown.Iitem.itemId;
        GameHelper.ShowAlertTip("装备成功");
        Board.HopModel();
        Redraw();
    }

    protected override void Redraw()
    {
        base.Redraw();
        Board.Strength.Owner.Parent!.Active = false;
        Board.About.Owner.Active = true;
        Carry.Owner.Active = Shown.isGet();
        if (Backpacks.ICurrentID == Shown.Iitem.itemId)
        {
            Carry.Dress("teal", "GearWorn", "check");
        }
        else
        {
            Carry.Dress("blue", "GearWear");
        }
    }
}
