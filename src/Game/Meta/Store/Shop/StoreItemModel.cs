namespace Tumbleway.Game;

/// <summary>An offer of the shop: a row of "shopCfg-vgp".</summary>
public sealed class StoreItemModel
{
    [RowId, Names<Sprite>]
    public string iconName = "";

    /// <summary>What it asks for, in words.</summary>
    [Names<LangVersionItem>] public string price = "";

    public int count = 100;
    [Names<Item>] public int itemId = 1;
    public bool discounts;
    [Names<LangVersionItem>] public string desc = "";

    /// <summary>The one that the fishing mode sells.</summary>
    public bool fish;

    /// <summary>Its picture stands for the currency where some of it is missing.</summary>
    public bool isConfirm;

    public string? iconConfirm => field ??= StoreManager.instance.getStoreConfirmByItemID(itemId);

    /// <summary>How it is earned; null for a row that nothing sells.</summary>
    public VideoOffer? Offer => VideoOffer.All.Find(offer => (int)offer.Item == itemId && offer.Count == count);
}
