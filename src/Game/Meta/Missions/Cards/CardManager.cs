namespace Tumbleway.Game;

/// <summary>A card that stands for so many of an item.</summary>
public sealed class CardItem
{
    [RowId] public int id;
    [Names<Item>] public int itemId;
    public int count;

    /// <summary>Percent; those of a deck add up to 100.</summary>
    public float rate;

    public Item item => field ??= ItemManager.instance.CloneItem(itemId, count);
}

/// <summary>The deck of reward cards: one is drawn by weight, several at random.</summary>
public static class CardManager
{
    private const string CFG_NAME = "cardCfg";
    private const float WholeDeck = 100;

    private static List<CardItem> items = [];

    public static void Initilize()
    {
        if (items.Count == 0)
        {
            LoadCfg();
        }
    }

    /// <summary>Null when the weights add up to less than what was drawn.</summary>
    public static CardItem? GetRandomCard() => CardAt(Chance.Range(0, WholeDeck));

    /// <param name="drawn">From 0 to 100.</param>
    public static CardItem? CardAt(float drawn)
    {
        var sum = 0f;
        return items.Find(card => drawn <= (sum += card.rate));
    }

    /// <summary>Different cards, in the order drawn; fewer when the deck has no more.</summary>
    public static List<CardItem> GetRandomCard(int count, IReadOnlyCollection<int> excluded)
    {
        var pool = items.FindAll(card => !excluded.Contains(card.id));
        List<CardItem> chosen = [];
        while (chosen.Count < count && pool.Count > 0)
        {
            var card = Chance.Pick(pool);
            pool.Remove(card);
            chosen.Add(card);
        }
        return chosen;
    }

    private static void OnCfgUpgradeResult(string tableName)
    {
        if (tableName == CFG_NAME)
        {
            LoadCfg();
        }
    }

    private static void LoadCfg()
    {
        if (FileUtil.LoadRows<CardItem>(CFG_NAME, OnCfgUpgradeResult) is [_, ..] deck)
        {
            items = deck;
        }
    }
}
