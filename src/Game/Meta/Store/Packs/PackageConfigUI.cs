namespace Tumbleway.Game;

/// <summary>A pack of things that are sold together: a row of "PackageAttr".</summary>
public sealed class PackageConfigUI : Collectable
{
    /// <summary>Its panel says so itself, in a word.</summary>
    private const int PetPack = 122;

    /// <summary>What a pack saves of the price of all its parts, as a share of its own: it costs 7 where they cost 10.</summary>
    private const float Saving = 3 / 7f;

    private const float DiamondsPerCoin = 1 / 100f;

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

    /// <summary>Its button shows what the player lacks.</summary>
    public string PictureOf(int place)
    {
        var part = listItemReward.OrderBy(PackPart.IsOwned).ElementAt(place);
        return part.PictureIn(ModelFamily.StageOf(part));
    }

    public override int getPayConfigIDUnlock() => unlockPayID;

    public override int getMaxLevel() => 1;

    /// <summary>Also as soon as what the player lacks of it would cost less by itself.</summary>
    public override bool isGet()
    {
        var (owned, price) = (listItemReward.FindAll(PackPart.IsOwned), PayConfigManager.getPayConfig(unlockPayID)?.priceInDiamond);
        return Iitem.Count > 0
            || (owned.Count > 0 && (owned.Count == listItemReward.Count(PackPart.HasModel) || owned.Sum(PriceOf) > price * Saving));
    }

    public override void dealSuccess(DealReason reason, int toLevel)
    {
        if (reason != DealReason.Unlock || listItemReward.Count == 0)
        {
            return;
        }

        var news = listItemReward.FindAll(static part => !PackPart.IsOwned(part));
        var presented = GameRunUI.instance.OrNull() is { IsLive: true } ? [] : news.FindAll(PackPart.HasModel);
        Grant();
        ItemManager.instance.AddItem(itemID, 1);
        ItemManager.instance.UpgradeItemTo(itemID, 1);
        Present(presented);
        if (itemID == PetPack)
        {
            GameHelper.ShowAlertTip("购买成功");
        }
        else
        {
            GameHelper.ShowGains(news.Except(presented));
        }
    }

    /// <summary>Gives the contents alone.</summary>
    public void dealInputCode() => Grant();

    /// <summary>In diamonds. Who has what isn't sold has the best of the pack.</summary>
    private static float PriceOf(Item part) => Prizes.PriceOf(ModelFamily.RecordOf(part)!) switch
    {
        null => float.PositiveInfinity,
        var price => price.Count * (price.itemId == (int)ItemID.Coin ? DiamondsPerCoin : 1),
    };

    /// <summary>One winning show after the other. The notice of what else was in the pack waits for their end.</summary>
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
            ItemManager.instance.RaiseItemTo(reward.itemId, reward.Level);
        }
    }
}
