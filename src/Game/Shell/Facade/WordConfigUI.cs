namespace Tumbleway.Game;

/// <summary>Source texts that several screens show.</summary>
public static class WordConfigUI
{
    [Names<LangVersionItem>] public const string FRAGMENT_NOT_ENOUGH = "碎片不足,请到游戏中获取!";
    [Names<LangVersionItem>] public const string BTN_CONTENT_OWNER = "立即拥有";
    [Names<LangVersionItem>] public const string BTN_CONTENT_BUY = "立即购买";
    [Names<LangVersionItem>] public const string BTN_CONTENT_OWNER_2 = "解 锁";
    [Names<LangVersionItem>] public const string BTN_CONTETN_UNLOCK = "解 锁";
    [Names<LangVersionItem>] public const string BTN_CONTENT_BUY_2 = "购 买";

    /// <summary>Grants the diamonds and coins of a text such as "1_10,2_500" and returns a line of congratulation for each.</summary>
    public static string GiveAward(string award)
    {
        var lines = new List<string>();
        foreach (var entry in award.Split(','))
        {
            if (entry.Split('_', StringSplitOptions.TrimEntries) is [("1" or "2") and var id, var amount, ..]
                && int.TryParse(amount, out var count))
            {
                ItemManager.instance.AddItem(int.Parse(id), count);
                lines.Add($"{GameHelper.GetStrByCHS("恭喜您获得")} {GameHelper.GetStrByKey(id == "1" ? "KeyDia" : "KeyCoin")} x{count}");
            }
        }
        return string.Join('\n', lines);
    }
}
