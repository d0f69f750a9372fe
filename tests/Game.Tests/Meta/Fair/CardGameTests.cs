namespace Tumbleway.Game.Tests;

public class CardGameTests : HubTest
{
    private const int Ticket = 2007;
    private const int Magnet = 7;

    private static UIGuessManager Manager => UIGuessManager.instance;

    private static UIGuessMainPanel Panel => UIGuessMainPanel.SharedGuessTheSizeMain()!;

    private static GuessConfig Game => Manager.Game!;

    private static int Tickets => ItemManager.instance.GetItem(Ticket).Count;

    [Fact]
    public void HalfOfAllGuessesAreRight()
    {
        StartServices();
        Manager.init(UIGuessManager.CardStall);
        const int Draws = 100_000;
        Assert.Equal(0.5, Enumerable.Range(0, Draws).Count(_ => Chance.Range(0, 100) <= Game.Chances[0]) / (double)Draws, 0.01);
        Assert.All(Manager.guessConfigList, game => Assert.All(game.Chances, chance => Assert.Equal(49, chance)));
    }

    /// <summary>Each guess costs a ticket, the card bears out the result, and the third star wins once.</summary>
    [Fact]
    public void ThreeRightGuessesWinThePrizeByKeysAlone()
    {
        Begin(tickets: 4, chances: "100,100,100");
        var before = ItemManager.instance.GetItem(Magnet).Count;
        Play("key Down; wait 0.1; key Enter; wait 0.6");
        foreach (var (stars, key, low, high) in new[] { (1, "Left", 1, 5), (2, "Right", 6, 10), (0, "Left", 1, 5) })
        {
            Play($"key {key}; wait 0.1");
            Assert.Equal(GuessState.Choosing, Panel.guessState);
            Play("key Enter; key Enter; wait 0.1; key Escape");
            Assert.Equal(GuessState.Choosed, Panel.guessState);
            Assert.InRange(Panel.randNumber, low, high);
            Run(2.6f);
            Assert.Equal(stars, Manager.StarsOf(Game));
        }
        Assert.Equal((1, before + 1), (Tickets, ItemManager.instance.GetItem(Magnet).Count));

        Play("key Enter; wait 0.5; key Escape; wait 0.5");
        Assert.Equal((SelectModelUI.c_name, 1), (TopPanel, Tickets));
    }

    [Fact]
    public void AWrongGuessCostsATicketAndKeepsTheStars()
    {
        Begin(tickets: 3, chances: "100,-1,-1");
        Play("press Start; wait 0.6; press BigButton; wait 3; press BigButton; wait 0.1");
        Assert.InRange(Panel.randNumber, 1, 5);
        Play("wait 3; press GoOn; wait 0.3; press SmallButton; wait 3; press Leave; wait 0.5");
        Assert.Equal((SelectModelUI.c_name, 0, 1), (TopPanel, Tickets, Manager.StarsOf(Game)));

        Play("press Cards; wait 2.6; press Start; wait 0.6");
        Assert.Equal((GuessState.ChooseStart, 0), (Panel.guessState, Tickets));

        Manager.guessConfigList.ForEach(static game => game.chances = "100,100,100");
        ItemManager.instance.AddItem(Ticket, 1);
        Play("press Start; wait 0.6; press GoOn; wait 0.5; press BigButton; wait 3");
        Assert.Equal((2, true), (Manager.StarsOf(Game), Manager.HasLost(Game, 1)));
    }

    /// <summary>Enter deals, and goes on after a wrong guess. Only who has chosen an answer spends a ticket.</summary>
    [Fact]
    public void EnterAloneGuessesNothing()
    {
        Begin(tickets: 3, chances: "0,0,0");
        Play("key Enter; wait 1; key Enter; wait 1; key Enter; wait 1");
        Assert.Equal((UIGuessMainPanel.Name, GuessState.Choosing, 3), (TopPanel, Panel.guessState, Tickets));
        Play("key Left; wait 0.1; key Enter; wait 5; key Enter; wait 1; key Enter; wait 1");
        Assert.Equal((UIGuessMainPanel.Name, GuessState.Choosing, 2), (TopPanel, Panel.guessState, Tickets));
    }

    /// <summary>The day's gift brings one ticket.</summary>
    [Fact]
    public void OneTicketCanWinTheFirstPrizeAlsoWhereARowHadMoreStars()
    {
        StartServices();
        Manager.init(UIGuessManager.CardStall);
        Game.chances = string.Join(',', Game.Chances.Select(_ => 100));
        PlayerUtils.Save("GuessManager.0", 2);
        ItemManager.instance.AddItem(Ticket, 1);
        Assert.Equal((GuessResult.BigWin, 0), (Manager.Guess(Manager.StarsOf(Game), out _), Tickets));
    }

    [Fact]
    public void AnotherPrizeCostsCoinsAndComesWithItsOwnStars()
    {
        Begin(tickets: 1, chances: "49,49,49");
        PlayerUtils.Save("GuessManager.0", 2);
        var first = Game.id;
        Play("press Refresh; press OK; press Refresh; wait 1.5");
        Assert.NotEqual(first, Game.id);
        Assert.Equal((1950, 0), (Coins, Manager.StarsOf(Game)));
        Assert.Equal(2, Manager.StarsOf(Manager.guessConfigList[first]));
    }

    [Fact]
    public void NobodyGuessesWhileThePrizesChangePlaces()
    {
        Begin(tickets: 1, chances: "100,100,100");
        PlayerUtils.Save("GuessManager.0", 2);
        Play("press Refresh; press OK; wait 0.1");
        Panel.OnStartClick();
        Panel.OnBigClick();
        Run(1.5f);
        Assert.Equal((GuessState.ChooseStart, 1, 0), (Panel.guessState, Tickets, Manager.StarsOf(Game)));
    }

    private static void Begin(int tickets, string chances)
    {
        OpenHub();
        Manager.guessConfigList.ForEach(game => game.chances = chances);
        ItemManager.instance.AddItem(Ticket, tickets);
        Play("key Escape; wait 1.5; press Cards; wait 3");
        Assert.Equal(UIGuessMainPanel.Name, TopPanel);
    }
}
