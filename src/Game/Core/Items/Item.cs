namespace Tumbleway.Game;

/// <summary>Something the player can own or spend: a row of the table "items" with its saved count and level.</summary>
public class Item
{
    public const string KEY_COUNT = "itemNum";
    public const string KEY_LEVEL = "itemLevel";

    private static readonly string NoneOwned = MD5Code.Encode("0");
    private static readonly string FirstLevel = MD5Code.Encode("1");

    [RowId]
    public int itemId;

    /// <summary>Like the sprite name and the description, one part for each stage of the item, joined by "|".</summary>
    [Names<LangVersionItem>] public string name = "物品名称";
    [Names<Sprite>] public string spriteName = "xr_zuanshi";
    [Names<PayConfigItem>] public int price;
    [Names<LangVersionItem>] public string description = "描述信息";
    public string commond = "custom function";
    public string? tag;
    public int quality;

    private readonly TextBuffer CountStr = new();
    private readonly TextBuffer LevelStr = new();

    public Item()
    {
    }

    public Item(int itemId) => this.itemId = itemId;

    /// <summary>Setting it changes this record only; <see cref="ItemManager"/> saves and announces.</summary>
    public int Count
    {
        get => MD5Code.DecodeNumber<int>(CountStr.Letters);
        set => MD5Code.EncodeNumber(value, CountStr);
    }

    public int Level
    {
        get => MD5Code.DecodeNumber<int>(LevelStr.Letters);
        set => MD5Code.EncodeNumber(value, LevelStr);
    }

    private string CountKey => field ??= KEY_COUNT + itemId;
    private string LevelKey => field ??= KEY_LEVEL + itemId;

    /// <summary>Reads the saved count and level.</summary>
    public virtual void Init()
    {
        CountStr.Letters = PlayerUtils.GetString(CountKey, NoneOwned);
        LevelStr.Letters = PlayerUtils.GetString(LevelKey, FirstLevel);
    }

    public void Save()
    {
        using var together = Settings.Together();
        PlayerUtils.Save(CountKey, CountStr.Letters);
        PlayerUtils.Save(LevelKey, LevelStr.Letters);
    }
}
