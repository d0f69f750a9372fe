namespace Tumbleway.Game;

/// <summary>The price table.</summary>
public static class PayConfigManager
{
    public const string Pay_Config_File_Name = "pay_config";

    private static Dictionary<int, PayConfigItem> configs = [];

    public static void Initialize()
    {
        if (FileUtil.LoadRows<PayConfigItem>(Pay_Config_File_Name, OnConfigUpdateResult, FileUtil.HasRows) is [_, ..] rows)
        {
            configs = rows.ToDictionary(row => row.id);
        }
        else
        {
            Log.Error("加载价格配置文件出错");
        }
    }

    public static void OnConfigUpdateResult(string tableName)
    {
        Initialize();
        Log.e("计费配置文件更新");
    }

    public static PayConfigItem? getPayConfig(int id) => configs.GetValueOrDefault(id);

    /// <summary>A price in words, such as "2400 coins"; empty for one that isn't in coins or diamonds.</summary>
    public static string Describe(int id) => getPayConfig(id)?.Currency is var (item, amount)
        ? $"{amount} {GameHelper.GetStrByKey(item == ItemID.Coin ? "KeyCoin" : "KeyDia")}"
        : "";
}
