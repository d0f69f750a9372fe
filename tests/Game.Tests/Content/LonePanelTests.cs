namespace Tumbleway.Game.Tests;

/// <summary>Any panel can be looked at alone, also by who owns everything, and left without a run or a hub behind it.</summary>
public class LonePanelTests : GameTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void EveryPanelOpensAloneAndCloses(bool isRich)
    {
        var faults = new List<string>();
        foreach (var path in UIManager.PanelPaths)
        {
            Restart();
            Settings.Store = new SettingsStore();
            StartServices();
            if (isRich)
            {
                GiveEverything();
            }
            GameSetup.PreviewPanel(path);
            Run(4);
            Input.FeedKeyStroke(Key.Escape);
            Run(3);
            faults.AddRange(TakeErrors().Concat(Warnings).Distinct().Select(fault => $"{path}: {fault}"));
            Warnings.Clear();
        }
        Assert.True(faults.Count == 0, string.Join('\n', faults));
    }

    private static void GiveEverything()
    {
        using var together = Settings.Together();
        foreach (var item in ItemManager.instance.ItemDic.Values.Where(static item => item.Count == 0).ToList())
        {
            ItemManager.instance.AddItem(item.itemId, 1);
        }
        ItemManager.instance.AddItem(ItemID.Coin, 100_000);
        ItemManager.instance.AddItem(ItemID.Diamond, 100_000);
        Unfolding.ShowAll();
    }
}
