namespace Tumbleway.Game;

/// <summary>Something the player can own or spend: a row of the table "items" with its saved count and level.</summary>
public class Item
{
    public const string KEY_COUNT = "itemNum";
    public const string KEY_LEVEL = "itemLevel";

    private static readonly string NoneOwned = MD5Code.EncodeNumber(0);
    private static readonly string FirstLevel = MD5Code.EncodeNumber(1);

    [RowId]
    public int itemId;

    /// <summary>Like the sprite name and the description, one part for each stage of the item, joined by "|".</summary>
    public string name = "物品名称";
    public string spriteName = "xr_zuanshi";
    public int price;
    public string description = "描述信息";
    public string commond = "custom function";
    public string? tag;
    public int quality;

    private string CountStr = "";
    private string LevelStr = "";

    public Item()
    {
    }

    public Item(int itemId) => this.itemId = itemId;

    /// <summary>Setting it changes this record only; <see cref="ItemManager"/> saves and announces.</summary>
    public int Count
    {
        get => MD5Code.DecodeNumber<int>(CountStr);
        set => CountStr = MD5Code.EncodeNumber(value);
    }

    public int Level
    {
        get => MD5Code.DecodeNumber<int>(LevelStr);
        set => LevelStr = MD5Code.EncodeNumber(value);
    }

    /// <summary>Reads the saved count and level.</summary>
    public virtual void Init()
    {
        CountStr = PlayerUtils.GetString(KEY_COUNT + itemId, NoneOwned);
        LevelStr = PlayerUtils.GetString(KEY_LEVEL + itemId, FirstLevel);
    }

    public void Save()
    {
        using var together = Settings.Together();
        PlayerUtils.Save(KEY_COUNT + itemId, CountStr);
        PlayerUtils.Save(KEY_LEVEL + itemId, LevelStr);
    }
}
