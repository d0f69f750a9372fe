namespace Tumbleway.Game;

/// <summary>The registry of backpacks.</summary>
public sealed class BackpackManager() : Wardrobe<BackpackConfig>("BackpackAttrs", ModelFamily.Backpack, "cur_backpack_itemID")
{
    public static BackpackManager instance => field ??= new BackpackManager();

    /// <summary>Reads the table, and lets the menus advertise backpacks.</summary>
    public static void Initialize()
    {
        ModelButton.Families[instance] = "Backpacks";
        GameHelper.addListenerCount(PutOnNew);
    }

    /// <summary>The template of a backpack.</summary>
    public static string ModelPath(int itemID) => $"Backpacks/Backpack_{itemID - (int)ItemIDCustom.Backpack + 1}";

    /// <summary>Notes for the gameplay which one stands on the screen.</summary>
    /// <param name="itemID">-1 for none.</param>
    public void syncBackpackByItemID(int itemID) =>
        GameDataManager.setVal(G_DataType.Backpack, itemID < 0 ? 0 : itemID - (int)ItemIDCustom.Backpack + 1);

    /// <summary>A new backpack is put on at once, whether it was bought or won.</summary>
    private static void PutOnNew(int itemID)
    {
        if (ItemManager.instance.GetItem(itemID) is { tag: ModelFamily.Backpack, Count: > 0 })
        {
            instance.ICurrentID = itemID;
        }
    }
}
