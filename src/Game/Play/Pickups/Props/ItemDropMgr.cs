namespace Tumbleway.Game;

/// <summary>Counts the treasure boxes of a run, knows how often a row of coins holds one, and draws what is in them.</summary>
public static class ItemDropMgr
{
    private const float BoxDropRate = 0.1f;
    private const int DefaultCardMinDistance = 1000;
    private const int DefaultCardMaxDistance = 2000;
    private const int ToyCards = 4;

    /// <summary>The least and the most metres from one toy card to the next.</summary>
    public static int CardMinDistance => Setting(G_DataType.Card_Min_Distance, DefaultCardMinDistance);

    public static int CardMaxDistance => Setting(G_DataType.Card_Max_Distance, DefaultCardMaxDistance);

    public static int ownBox
    {
        get => PlayerUtils.GetInt(nameof(ownBox));
        set => PlayerUtils.Save(nameof(ownBox), value);
    }

    public static void LevelInit() => ownBox = 1;

    public static bool IsDropBox() => Chance.Happens(BoxDropRate);

    public static void AddBox() => ownBox++;

    /// <summary>What a box holds for one who has found so many; null when it is empty.</summary>
    public static Item? GetDropItem(BoxTable table, int boxes)
    {
        var drop = table.Items[GetDropItemID(table.RowFor(boxes))];
        var id = drop.Item switch
        {
            (int)ItemID.ToyCard1 => drop.Item + Chance.Range(0, ToyCards),
            BoxTable.Voucher => CallsManager.instance.CountryID,
            _ => drop.Item,
        };
        return id == 0 ? null : ItemManager.instance.CloneItem(id, drop.Count);
    }

    /// <summary>Draws an index by percentages. What is missing to a hundred goes to the first.</summary>
    public static int GetDropItemID(int[] percentages)
    {
        var drawn = Chance.Range(0, 100);
        for (var index = 0; index < percentages.Length; index++)
        {
            if ((drawn -= percentages[index]) < 0)
            {
                return index;
            }
        }
        return 0;
    }

    private static int Setting(G_DataType slot, int otherwise) => GameDataManager.getVali(slot) is > 0 and var own ? own : otherwise;
}
