namespace Tumbleway.Game.Tests;

/// <summary>A new player's way from the loading screen to a second hero, with nothing given that wasn't earned.</summary>
public class FirstDayTests : HubTest
{
    private const float SecondsOfCare = 70;
    private const int RunsInADay = 30;

    [Fact]
    public void RunsPayForAnUpgradeThatShowsAndThenForTheNextHero()
    {
        Scenes.Load(GameSetup.FirstScene);
        Play("until UIMain");
        RunOnce();

        var before = ShieldSecondsOf(Pip);
        TurnTo(Pip);
        Play("press Upgrades; press Shield/Buy; wait 0.5; press Back");
        Assert.Equal(before + 2, ShieldSecondsOf(Pip));

        // The earlier runs may have used them up.
        ItemManager.instance.AddItem((int)TypeProp.Shield, 1);
        RunOnce(() =>
        {
            // Whoever has never used the button waits for its lesson.
            GameRunUI.instance!.m_propUI.m_listButton.Find(static button => button.m_itemID == (int)TypeProp.Shield)!.Owner.Require<Debut>().End();
            Play("wait 2.5; key Digit1; wait 0.2");
            Assert.InRange(Hero.skillControl.Shield.TimeLeft, before + 1.5f, before + 2);
        });

        Assert.InRange(RunsUntilThereAre(coins: 2400), 0, 3);
        TurnTo(Bo);
        Play("press Start; press Buy; press Hooray; press Start; until GameRunPanel");
        Assert.Equal((Bo, true, 4), (HeroOnStage, Owns(Bo), Hero.character.healthy.HealthyValue));
    }

    private static float ShieldSecondsOf(int hero) => Roles.GetRolePropAttrByRoleId(hero, TypeProp.Shield).CurDurTime;

    private static int RunsUntilThereAre(int coins)
    {
        var runs = 0;
        for (; Coins < coins; runs++)
        {
            Assert.True(runs < RunsInADay, $"A day's runs brought only {Coins} coins.");
            RunOnce();
        }
        return runs;
    }

    /// <summary>After a run the hub may show the hero who helped.</summary>
    private static void TurnTo(int hero)
    {
        while (HeroOnStage != hero)
        {
            Play("press Next");
        }
    }

    /// <summary>Plays well for a while, then lets go, waits out the offers and returns to the hub.</summary>
    private static void RunOnce(Action? atTheStart = null)
    {
        TurnTo(Pip);
        Play("press Start; until GameRunPanel");
        atTheStart?.Invoke();

        var bot = new Bot(BotSettings.Expert);
        for (var end = Clock.RealTime + SecondsOfCare; Clock.RealTime < end && Master.GameState != GameState.Die; Step())
        {
            bot.Step();
        }
        RunUntil(() => TopPanel is UIGameOver.c_name or UIHighScore.c_name or WordRewardUI.c_name, limit: 300);
        if (TopPanel == UIHighScore.c_name)
        {
            Play("key Escape; wait 0.5");
        }
        if (TopPanel == WordRewardUI.c_name)
        {
            Play("key Enter; wait 1");
        }
        Play("wait 1; key Escape; until UIMain; wait 0.5");
    }
}
