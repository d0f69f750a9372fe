namespace Tumbleway.Game;

/// <summary>Opens a gift box that has come to the map. Nothing leads here.</summary>
public sealed class DropBoxUI : AutoFitLanguage, IPreviewed
{
    public const string c_name = "DropBoxUI";

    private const int LeastCoins = 90;
    private const int MostCoins = 110;

    private static readonly ItemID[] Props = [ItemID.Shield, ItemID.DoubleCoin, ItemID.Magnet, ItemID.Grass, ItemID.Boomb];

    /// <summary>The box with what is inside, and in its place the packs.</summary>
    public SceneObject Box = null!;

    public RewardItemUI rlSingle = null!;

    public SceneObject rlDiamondPay = null!;
    public SceneObject rlPetGift = null!;
    public Label labDesc = null!;

    private DropType mType;
    private Item? reward;

    public static void Show(DropType type) => GameHelper.ShowPanelPoor<DropBoxUI>(c_name, UIManager.instance.GetTopPanelZ() + 1).init(type);

    public void init(DropType type)
    {
        mType = type;
        CalcReward();
        RefreshPage();
    }

    /// <summary>The packs are sold elsewhere: a press leaves them where they are.</summary>
    public void GetReward()
    {
        if (reward is { } item)
        {
            reward = null;
            ItemManager.instance.AddItem(item.itemId, item.Count);
            OnClose();
            ShowOpenBoxPanel.Unwrap(item);
        }
    }

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview() => init(DropType.Coin);

    private void CalcReward() => reward = mType switch
    {
        DropType.Coin => ItemManager.instance.CloneItem((int)ItemID.Coin, Chance.Range(LeastCoins, MostCoins + 1)),
        DropType.Prop => ItemManager.instance.CloneItem((int)Chance.Pick(Props), 1),
        _ => null,
    };

    private void RefreshPage()
    {
        Box.Active = reward is not null;
        if (reward is not null)
        {
            rlSingle.init(reward);
        }
        rlDiamondPay.Active = mType == DropType.Diamond_Pay;
        rlPetGift.Active = mType == DropType.PetGift;
        labDesc.Text = mType switch { DropType.Diamond_Pay => "DropBoxDiamonds", DropType.PetGift => "DropBoxPet", _ => "DropBoxLuck" };
    }
}
