namespace Tumbleway.Game;

/// <summary>A pack of things that are sold together: a row of "PackageAttr".</summary>
public sealed class PackageConfigUI : Collectable
{
    /// <summary>Its panel says so itself, in a word.</summary>
    private const int PetPack = 122;

    [RowId, Names<Item>]
    public int itemID;

    /// <summary>Entries of item id, count and level, joined by "_" and parted by "#".</summary>
    public string GiftItem = "";

    [Names<PayConfigItem>] public int unlockPayID;

    /// <summary>The colour of its panel.</summary>
    public string ramp = "purple";

    public override Item Iitem => ItemManager.instance.GetItem(itemID);

    public List<Item> listItemReward => field ??= RewardList.Parse(GiftItem, separator: '#', PackageManager.Table);

    /// <summary>Every entry could be read, and names something that exists.</summary>
    public bool HasSoundContents => listItemReward.Count == GiftItem.Split('#', StringSplitOptions.RemoveEmptyEntries).Length
        && listItemReward.TrueForAll(static part => ItemManager.instance.getItems().ContainsKey(part.itemId));

    public string PictureOf(int place) => listItemReward[place].PictureIn(ModelFamily.StageOf(listItemReward[place]));

    public override int getPayConfigIDUnlock() => unlockPayID;

    public override int getMaxLevel() => 1;

    /// <summary>Also as soon as the player has one thing of it, wherever that came from: nobody pays for a thing twice.</summary>
    public override bool isGet() => Iitem.Count > 0 || listItemReward.Exists(PackPart.IsOwned);

    public override void dealSuccess(DealReason reason, int toLevel)
    {
        if (reason != DealReason.Unlock || listItemReward.Count == 0)
        {
            return;
        }

        var news = GameRunUI.instance.OrNull() is { IsLive: true } ? [] : listItemReward.FindAll(PackPart.HasModel);
        Grant();
        ItemManager.instance.AddItem(itemID, 1);
        ItemManager.instance.UpgradeItemTo(itemID, 1);
        Present(news);
        Welcome();
    }

    /// <summary>Gives the contents alone.</summary>
    public void dealInputCode() => Grant();

    protected override void Welcome()
    {
        if (itemID == PetPack)
        {
            GameHelper.ShowAlertTip("购买成功");
        }
        else
        {
            GameHelper.ShowGains(listItemReward);
        }
    }

    /// <summary>One winning show after the other. The notice of all that was in the pack waits for their end.</summary>
    private static void Present(List<Item> won)
    {
        if (won is [var first, .. var others])
        {
            UIUnlocked.Show(first, GameHelper.GetStrByCHS("购买成功"), () => Present(others));
        }
    }

    private void Grant()
    {
        foreach (var reward in listItemReward)
        {
            ItemManager.instance.AddItem(reward.itemId, reward.Count);
            ItemManager.instance.UpgradeItemTo(reward.itemId, Math.Max(ItemManager.instance.GetItem(reward.itemId).Level, reward.Level));
        }
    }
}
