namespace Tumbleway.Game;

/// <summary>What a level has given, handed over at a press. Nothing leads here.</summary>
public sealed class LevelOverRewardUI : AutoFitLanguage, IPreviewed
{
    public const string c_name = "LevelOverRewardUI";

    private const int DepthAboveTop = 1000;

    /// <summary>The first is the template of the row.</summary>
    public List<RewardItemUI> scripts = [];

    private List<Item> rewards = [];
    private CallBack_Void? onCloseEvt;
    private bool showWord;

    /// <param name="rate">Each count is multiplied by it, and then grows by <paramref name="number"/>.</param>
    /// <param name="showWord">Tells what was given.</param>
    public static void Show(IEnumerable<Item> rewards, CallBack_Void? closed, float rate = 1, float number = 0, bool showWord = true)
    {
        var panel = GameHelper.ShowPanelPoor<LevelOverRewardUI>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        panel.showWord = showWord;
        panel.ShowPage(rewards, closed, rate, number);
    }

    public void ShowPage(IEnumerable<Item> items, CallBack_Void? closed, float rate, float number)
    {
        rewards = [.. items.Select(item => ItemManager.instance.CloneItem(item.itemId, (int)(number + rate * item.Count)))];
        onCloseEvt = closed;
        scripts.Show(rewards);
    }

    public void OnCollect()
    {
        (var given, rewards) = (rewards, []);
        using (Settings.Together())
        {
            given.ForEach(item => ItemManager.instance.AddItem(item.itemId, item.Count));
        }
        GameHelper.HidePanelPoor(c_name);
        if (showWord)
        {
            GameHelper.ShowGains(given);
        }
        (var closed, onCloseEvt) = (onCloseEvt, null);
        closed?.Invoke();
    }

    /// <summary>The back key loses nothing.</summary>
    public void OnClose() => OnCollect();

    void IPreviewed.Preview() => ShowPage(
        [ItemManager.instance.CloneItem((int)ItemID.Coin, 100), ItemManager.instance.CloneItem((int)ItemID.Shield, 2)], null, 1.5f, 0);
}
