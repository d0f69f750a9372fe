namespace Tumbleway.Game.Tests;

/// <summary>A child presses on at one rhythm when the game is over: by a key, or with a finger where the way on will lie.</summary>
public class PressingOnTests : HudTest
{
    private const int Duel = 504;
    private const int Diamond = (int)ItemID.Diamond;
    private const float SecondsOfPlay = 3.2f;

    /// <summary>Where one refuses to get up again.</summary>
    private static readonly Vector2 NoThanks = new(-165, -518);

    private static readonly string[] Results = [UIGameOver.c_name, UIGameResult.c_name, GameOverTurnBased.c_name, UITurnBasedVSFailure.c_name];

    public enum Ending
    {
        RunOver,
        LevelWon,
        LevelLost,
        DuelWon,
        DuelLost,
    }

    private static string? Result => UIManager.instance.GetTopPanel()?.TemplateName is { } top && Results.Contains(top) ? top : null;

    private static Vector2 WayOn =>
        UIManager.instance.GetTopPanel()?.GetAllInChildren<Button>().Find(static button => Result is not null && KeyChoices.LeadsOn(button) && button.Toll != Toll.No)
            is { } way ? way.Layout.CanvasBounds.Centre : NoThanks;

    /// <summary>
    /// The result is seen for a moment, and the first press counts that comes two seconds after it. None buys anything, or begins a video.
    /// </summary>
    [Theory]
    [InlineData(Ending.RunOver, Key.Space, 0.28f)]
    [InlineData(Ending.RunOver, Key.Enter, 2)]
    [InlineData(Ending.RunOver, null, 4)]
    [InlineData(Ending.LevelWon, Key.Space, 0.15f)]
    [InlineData(Ending.LevelWon, Key.Enter, 5)]
    [InlineData(Ending.LevelWon, null, 1.3f)]
    [InlineData(Ending.LevelLost, Key.Space, 0.45f)]
    [InlineData(Ending.LevelLost, Key.Enter, 3)]
    [InlineData(Ending.LevelLost, null, 0.15f)]
    [InlineData(Ending.DuelWon, Key.Space, 0.6f)]
    [InlineData(Ending.DuelWon, Key.Enter, 1.7f)]
    [InlineData(Ending.DuelWon, null, 1)]
    [InlineData(Ending.DuelLost, Key.Space, 2.5f)]
    [InlineData(Ending.DuelLost, Key.Enter, 0.28f)]
    [InlineData(Ending.DuelLost, null, 0.8f)]
    public void LeadsOnFromTheResult(Ending ending, Key? key, float pause)
    {
        Play(ending, key, pause);
        PressUntil(static () => Result is not null, key, pause);
        var shownAt = Clock.RealTime;
        PressUntil(static () => Result is null, key, pause);
        Assert.InRange(Clock.RealTime - shownAt, Readiness.SecondsToLook - 0.1f, Readiness.SecondsToSee + 0.2f + pause);
        Assert.Equal(100, Diamonds);
    }

    /// <summary>They come one by one. All the same no press is lost that comes four seconds after the first one.</summary>
    [Theory]
    [InlineData(Key.Enter, 0.3f)]
    [InlineData(null, 1)]
    [InlineData(Key.Enter, 2)]
    [InlineData(null, 2.5f)]
    [InlineData(Key.Enter, 4)]
    public void LeadsOnFromThreeStars(Key? key, float pause)
    {
        Play(Ending.LevelWon, key, pause, collected: 99);
        PressUntil(static () => Result is not null, key, pause);
        var shownAt = Clock.RealTime;
        PressUntil(static () => Result is null, key, pause);
        Assert.InRange(Clock.RealTime - shownAt, Readiness.SecondsToLook, 4 + pause);
    }

    /// <summary>A winner is seen for a moment, and then as long as one likes.</summary>
    [Theory]
    [InlineData("key Space; wait 0.8; key Space; wait 0.8", false)]
    [InlineData("key Space; wait 0.8; key Space; wait 0.8; key Space; wait 0.3", true)]
    [InlineData("wait 1.3; tap 0 0; wait 0.3", true)]
    public void EndsAWinnersShow(string presses, bool isOver)
    {
        OpenMainScene();
        StartLevel(1);
        LevelModelManager.Instance!.PlayFinishAni(isSuccess: true, delay: 4);
        Play(presses);
        Assert.Equal(isOver, Result is not null);
    }

    /// <summary>Whoever has seen it wake is heard as soon as it has, but for the end of a double press.</summary>
    [Theory]
    [InlineData(0.9f, true)]
    [InlineData(0.3f, false)]
    public void HearsAShortEnterThatComesAMomentTooEarly(float before, bool isOver)
    {
        OpenMainScene();
        UILeftPrizes.Show(["coin"], [ItemManager.instance.CloneItem(ItemID.Coin, 700)]);
        Run(before);
        Input.FeedKeyStroke(Key.Enter);
        Run(2);
        Assert.Equal(isOver, !IsShown(UILeftPrizes.c_name));
    }

    [Fact]
    public void ShowsTheResultBehindAFullWord()
    {
        StartEmptyRun();
        var words = WordTaskManger.instance;
        words.UpdateTaskData([.. words.GetCurrentWordConfig()!.wordlist.Select(static _ => true)]);
        Fall();
        Play("press Decline; wait 6");
        Assert.Equal(WordRewardUI.c_name, UIManager.instance.GetTopPanel()?.TemplateName);
        PressUntil(static () => Result is not null, Key.Enter, 0.5f);
        var seenAt = Clock.RealTime;
        PressUntil(static () => Result is null, Key.Enter, 0.5f);
        Assert.InRange(Clock.RealTime - seenAt, Readiness.SecondsToLook - 0.1f, Readiness.SecondsToSee);
    }

    /// <summary>These coins can be doubled for nothing only now. That is seen for two seconds, and nobody waits for more than four.</summary>
    [Theory]
    [InlineData(0.15f)]
    [InlineData(0.4f)]
    [InlineData(1.3f)]
    [InlineData(2)]
    [InlineData(4)]
    public void ShowsWhatIsFreeOnceToWhoTapsOn(float pause)
    {
        Play(Ending.RunOver, null, pause);
        GameDataManager.setVal(G_DataType.Coin_Collection, 40);
        PressUntil(static () => Result is not null, null, pause);
        Assert.True(UIGameOver.instance!.GuidDouble.Active);
        var shownAt = Clock.RealTime;
        PressUntil(static () => Result is null, null, pause);
        Assert.InRange(Clock.RealTime - shownAt, 2.3f, 4.1f);
    }

    /// <summary>Whoever hammers leaves the question to its clock of ten seconds. Only a calm Enter gives up.</summary>
    [Theory]
    [InlineData(Key.Enter, 0.15f, false)]
    [InlineData(Key.Enter, 0.6f, false)]
    [InlineData(Key.Enter, 1.6f, true)]
    [InlineData(Key.Space, 1, false)]
    [InlineData(Key.Space, 3, false)]
    [InlineData(null, 0.6f, false)]
    public void GivesUpAfterAFallByACalmEnterOnly(Key? key, float pause, bool givesUp)
    {
        Play(Ending.LevelLost, key, pause);
        PressUntil(static () => IsShown(UIResurrection.c_name), key, pause);
        var askedAt = Clock.RealTime;
        PressUntil(static () => !IsShown(UIResurrection.c_name), key, pause);
        Assert.Equal(givesUp, Clock.RealTime - askedAt < 9.9f);
    }

    private static void Play(Ending ending, Key? key, float pause, int collected = 0)
    {
        if (ending == Ending.RunOver)
        {
            StartEmptyRun();
        }
        else
        {
            OpenMainScene();
            StartLevel(ending is Ending.DuelWon or Ending.DuelLost ? Duel : 1);
        }
        Hold(Diamond, 100);
        var end = Clock.RealTime + SecondsOfPlay;
        PressUntil(() => Clock.RealTime >= end, key, pause);
        switch (ending)
        {
            case Ending.LevelWon:
                GameDataManager.setVal(G_DataType.Collect_Item, collected);
                LevelModelManager.Instance!.End(isWon: true);
                break;
            case Ending.DuelWon or Ending.DuelLost:
                GameOverTurnBased.Show(ending == Ending.DuelWon);
                break;
            default:
                Hero.character.healthy.HealthyValue = 0;
                Hero.OnDead(DeathType.Land);
                break;
        }
    }

    private static void PressUntil(Func<bool> condition, Key? key, float pause)
    {
        var steps = (int)MathF.Round(pause * Clock.StepsPerSecond);
        RunUntil(
            () =>
            {
                Assert.False(IsShown(VideoCard.c_name));
                if (Clock.StepCount % steps == 0 && key is { } pressed)
                {
                    Input.FeedKeyStroke(pressed);
                }
                else if (Clock.StepCount % steps == 0)
                {
                    PointerRouter.Tap(WayOn);
                }
                return condition();
            },
            limit: 30);
    }
}
