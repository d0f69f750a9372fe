namespace Tumbleway.Game.Tests;

/// <summary>A week of days at the stalls: whatever a press brings is told once, by its name and its number.</summary>
public class StallWeekTests : HubTest
{
    private const int Days = 7;

    /// <summary>How each stall is opened, and what is pressed there.</summary>
    private static readonly (string Name, Action Open, string Button, float Seconds)[] stalls =
    [
        ("the day's gift", static () => SevenDayRewardUI.Show(), "Collect", 0.2f),
        ("the week's gift", static () => DailyAdRewardUI.Show(), "Watch", 5.4f),
        ("the super gift", static () => SuperGiftPanel.Show(), "Watch", 5.4f),
        ("the surprise", static () => ADBoxUI.Show(), "Watch", 5.4f),
        ("the video box", static () => UIVideoBoxReward.Show(), "Anywhere", 0.2f),
        ("the ship", static () => UIMapManager.instance.ShowMap(), "Ship", 0.2f),
        ("the timed gift", static () => UIMapManager.instance.ShowMap(), "TimedGift", 0.2f),
    ];

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatIsWonIsToldOnce(bool isRich)
    {
        OpenHub();
        if (isRich)
        {
            Give(ItemID.Coin, 50_000);
            Give(ItemID.Diamond, 5_000);
            Prizes.Give(1604, 1);
            DataController.instance.SkateBoardMgr!.Unlock(7042);
        }
        ItemManager.instance.AddItem(ItemID.GameLevel, UIMapManager.LevelsOfAMap);
        HashSet<string> giving = [];
        for (var day = 0; day < Days; day++)
        {
            foreach (var (stall, open, button, seconds) in stalls)
            {
                CloseAll();
                var before = Held();
                open();
                Run(1);
                if (CanPress(button))
                {
                    Play($"press {button}; wait {seconds}");
                }
                var told = Told();
                foreach (var won in Held().Where(item => item.Value > before.GetValueOrDefault(item.Key))
                    .DistinctBy(static item => NameOf(item.Key)))
                {
                    var times = told.Split(NameOf(won.Key)).Length - 1;
                    Assert.True(
                        times == 1 || (times == 0 && FliesToItsCounter(won.Key)),
                        $"Day {day}, {stall}: {NameOf(won.Key)} was won, and told was '{told}'.");
                    giving.Add(stall);
                }
            }
            CloseAll();
            Now = Now.AddDays(1);
            Restart();
            OpenHub();
        }
        Assert.Equal(stalls.Length, giving.Count);
    }

    /// <summary>A chest tells by cards: what they add up to is what the player has more.</summary>
    [Fact]
    public void TheDaysChestShowsACardForAllThatItPays()
    {
        OpenHub();
        ChestBoxManager.isFirstTutorialOpenBoxEnd = true;
        ChestBoxPanel.Show();
        for (var day = 1; day < Days; day++)
        {
            CloseAll();
            Now = Now.AddDays(1);
            ChestBoxPanel.Show();
            Run(1);
            var before = Held();
            Play("press Open");
            Assert.Equal(
                Held().Select(item => (Name: NameOf(item.Key), More: item.Value - before.GetValueOrDefault(item.Key)))
                    .Where(static item => item.More > 0).Order(),
                ReadCards().GroupBy(static card => card.Name)
                    .Select(static same => (same.Key, same.Sum(static card => card.Count))).Order());
        }
    }

    /// <summary>Sends each card on its way as soon as it has been read.</summary>
    private static IEnumerable<(string Name, int Count)> ReadCards()
    {
        for (Run(1); TopPanel == ShowOpenBoxPanel.c_name; Run(1))
        {
            if (ShowOpenBoxPanel.instance!.RewardItemPrefab is { Owner.Active: true } card)
            {
                yield return (card.rewardname.Text, int.Parse(card.rewardNum.Text[1..]));
            }
            ShowOpenBoxPanel.instance.OnClickOpenBox();
        }
    }

    private static string NameOf(int item) => ItemManager.instance.GetItem(item).LocalName();

    private static Dictionary<int, int> Held() => ItemManager.instance.getItems().Values.Where(item => item.Count > 0)
        .ToDictionary(item => item.itemId, item => item.Count);

    /// <summary>The tips that show, the cards out of a present, and who is shown as new.</summary>
    private static string Told() => string.Join('\n', [
        .. UIManager.instance.Tips.Owner.Children.Select(static tip => tip.Get<UIAlertItem>()?.tipLabel?.Text),
        .. UIManager.instance.Prizes.Words,
        .. ReadCards().Select(static card => card.Name),
        UIUnlocked.IsShown ? UIManager.instance.GetPanel(UIUnlocked.c_name)!.Require<UIUnlocked>().Name.Text : null,
    ]);

    /// <summary>From the panel that has shown and named it, or into its gap in a jigsaw.</summary>
    private static bool FliesToItsCounter(int item) => UIManager.instance.Owner.GetAllInChildren<ItemListener>()
        .Exists(counter => (int)counter.m_itmeID == item && counter.m_labelNumber?.PassingNumber is not null)
            || UIManager.instance.Owner.GetAllInChildren<PrizeHome>().Exists(home => home.ItemId == item);

    private static void CloseAll()
    {
        Run(4);
        for (var tries = 0; tries < 8 && TopPanel != UIMain.c_name; tries++)
        {
            Play("key Escape; wait 0.6");
        }
        Run(3);
    }
}
