namespace Tumbleway.Game;

/// <summary>A pack of things that are sold together: a row of "PackageAttr".</summary>
public sealed class PackageConfigUI : Collectable
{
    /// <summary>Its panel says so itself, in a word.</summary>
    private const int PetPack = 122;

    /// <summary>Owned as soon as most of what is in them is, wherever it came from: the rest alone would cost less.</summary>
    private static readonly int[] OwnedByContents = [120, 133, 135];

    /// <summary>Owned only once they were bought.</summary>
    private static readonly int[] OwnedByPurchase = [121, 123, 128, 129, 130];

    private static readonly string[] CollectableTags = ["role", "pet", "companion", "equipment", "Wing", "Mech"];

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

    /// <summary>Some of it is of no use to the player: a hero who runs along already, or a thing that is as good.</summary>
    public bool BringsTwice => listItemReward.Exists(
        static part => CollectableTags.Contains(part.tag) && IsOwned(part) && (part.tag == ModelFamily.Role || HasAsGood(part)));

    /// <summary>Its button shows what the player hasn't got yet.</summary>
    public string PictureOf(int place)
    {
        var part = listItemReward.OrderByDescending(PackPart.IsNew).ElementAt(place);
        return part.PictureIn(ModelFamily.StageOf(part));
    }

    public override int getPayConfigIDUnlock() => unlockPayID;

    public override int getMaxLevel() => 1;

    // A pack is only ever unlocked.
    /// <summary>Most packs count as owned when the player has every collectable in them, at the pack's level or above.</summary>
    public override bool isGet() => OwnedByPurchase.Contains(itemID) ? Iitem.Count > 0
        : OwnedByContents.Contains(itemID) ? Iitem.Count > 0 || HasMost
        : HasCollectables(HasAsGood);

    public override void dealSuccess(DealReason reason, int toLevel)
    {
        if (reason != DealReason.Unlock || listItemReward.Count == 0)
        {
            return;
        }

        var news = GameRunUI.instance.OrNull() is { IsLive: true } ? [] : listItemReward.FindAll(PackPart.IsNew);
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

    private static Item LiveOf(Item reward) => ItemManager.instance.GetItem(reward.itemId);

    /// <summary>Owned, at the reward's level or above.</summary>
    internal static bool HasAsGood(Item reward) => IsOwned(reward) && LiveOf(reward).Level >= reward.Level;

    private static bool IsOwned(Item reward) => LiveOf(reward).Count >= 1;

    private bool HasMost => listItemReward.FindAll(static part => CollectableTags.Contains(part.tag)) is var parts
        && parts.Count(IsOwned) * 2 > parts.Count;

    private bool HasCollectables(Predicate<Item> isHeld) =>
        listItemReward.TrueForAll(reward => !CollectableTags.Contains(reward.tag) || isHeld(reward));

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
            ItemManager.instance.UpgradeItemTo(reward.itemId, Math.Max(LiveOf(reward).Level, reward.Level));
        }
    }
}
