using System.Runtime.InteropServices;
using Tumbleway.Engine.Desktop;
using Tumbleway.Game;
using Tumbleway.Game.Tests;

namespace Tumbleway.Window.Tests;

/// <summary>All that a player gets to see, drawn by the real window. An error that is logged meanwhile fails the test.</summary>
public sealed class WholeGameTests : RunTest
{
    /// <summary>A picture with fewer colours is empty, or hidden by something.</summary>
    private const int FewestColours = 40;

    private const float LongestPlay = 60;
    private const float BetweenPictures = 2;

    /// <summary>In metres. In a duel the hero mostly stands.</summary>
    private const int ShortestWay = 10;

    private const int RainbowPiece = 31;

    /// <summary>They wait for something to tell, or are no more than a flash or a marker.</summary>
    private static readonly string[] EmptyByThemselves =
        ["UI/BottomBannerUI", "UI/GameSendPanel", "UI/PathDefault", "UI/Prizes", "UI/UIBroadCast", "UI/UIGameRunWhite"];

    private readonly GameWindow window = new();

    public override void Dispose()
    {
        window.Dispose();
        base.Dispose();
    }

    [Fact]
    public void EveryPanelIsDrawn()
    {
        var empty = UIManager.PanelPaths.Where(path =>
        {
            Restart();
            GameSetup.PreviewPanel(path);
            Run(0.6f);
            return !ShowsSomething();
        });

        Assert.Equal(EmptyByThemselves, empty.Order());
    }

    [Theory]
    [InlineData("endless run")]
    [InlineData("sky road")]
    [InlineData("rainbow road")]
    [InlineData("race")]
    public void ARunIsPlayed(string kind)
    {
        if (kind == "race")
        {
            OpenMainScene();
            StartRace();
        }
        else
        {
            StartRun();
        }
        if (kind == "sky road")
        {
            RunUntil(() => Road.flyRewardRoad!.StartFly(14));
            RunUntil(() => Hero.character.isFlyReward, limit: 15);
        }
        else if (kind == "rainbow road")
        {
            RainbowManger.instance!.EnterRainbowRoad(1);
            RunUntil(() => Road.curGround!.mapID == RainbowPiece, limit: 5);
        }
        Play();
    }

    /// <summary>Collecting, slashing, a race for boxes, a chase, a boss, the captain, a duel, the arena and a rival.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(6)]
    [InlineData(8)]
    [InlineData(24)]
    [InlineData(503)]
    [InlineData(520)]
    [InlineData(600)]
    public void ALevelIsPlayed(int id)
    {
        Assert.True(GameSetup.StartLevel(id));
        Play();
    }

    /// <summary>Until the result, or for a while.</summary>
    private void Play()
    {
        Quality.Level = QualityLevel.Low;
        var (bot, run) = (new Bot(BotSettings.Expert), new RunWatch());
        for (var time = 0f; time < LongestPlay && !run.ShowsAnyResult; time += BetweenPictures)
        {
            for (var step = 0; step < BetweenPictures * Clock.StepsPerSecond; step++)
            {
                bot.Step();
                World.Step();
                run.Step();
            }
            Assert.True(ShowsSomething(), $"There is nothing to see after {time} s.");
        }
        Assert.True(run.Distance > ShortestWay, $"The hero came no further than {run.Distance} m.");
    }

    private bool ShowsSomething()
    {
        var colours = MemoryMarshal.Cast<byte, int>(window.TakePicture(new(270, 480)).Pixels);
        return new HashSet<int>(colours.ToArray()).Count >= FewestColours;
    }
}
