/*
 * Covers the log calls, the error file for developers, the tool view and the frame counter.
 * Warnings and errors are collected by the base class, where ExpectError accounts for the errors
 * that a test causes on purpose. The developer features depend on Device.HasDeveloperTools, which
 * has to be set before they are opened.
 */
namespace Tumbleway.Game.Tests;

public class LoggingTests : GameTest
{
    /// <summary>
    /// Arguments are formatted only if the first is a text whose placeholders, full-width braces
    /// included, have enough values. Otherwise they are joined in parentheses, as with one null for
    /// two placeholders; a lone text stays as it is.
    /// </summary>
    [Theory]
    [InlineData("(a), (5)", "a", 5)]
    [InlineData("speed 3 at x", "speed {0} at ｛1｝", 3, "x")]
    [InlineData("alone {0}", "alone {0}")]
    [InlineData("({0} and {1}), (Null)", "{0} and {1}", null)]
    [InlineData("([1,[2,3]]), (0.5)", new object[] { 1, new[] { 2, 3 } }, 0.5f)]
    public void ALineIsJoinedOrFormattedAndStamped(string line, params object?[] arguments)
    {
        BriscoLog.Warning(arguments);
        BriscoLog.Close();
        // The log is closed by now, so this call must not add a second line.
        BriscoLog.Warning(arguments);

        Assert.Equal([line + "[时间: 00:00.0000]"], Warnings);
    }

    [Fact]
    public void DevelopersFindTheErrorsOfASessionInAFileThatStaysSmall()
    {
        var collector = new SceneObject().Add<UILogCollect>();
        Step();
        Log.Error("unheard");
        Assert.Empty(Directory.GetFiles(Device.DataFolder, "log*.txt", SearchOption.AllDirectories));
        collector.Owner.DestroyNow();

        // The collector without developer tools has written no file, so a new one is made with the
        // tools switched on.
        Device.HasDeveloperTools = true;
        collector = new SceneObject().Add<UILogCollect>();
        List<string> sent = [];
        collector.SetSender(sent.Add);
        Step();
        // These lines come to 1.5 million characters, more than the file may hold, so older ones
        // must give way while the last error stays. The sender hears of the 31 errors only once.
        for (var i = 0; i < 30; i++)
        {
            Log.Error(new string('x', 50_000) + i);
        }
        Log.Error("an OutOfMemoryException");
        var file = Assert.Single(Directory.GetFiles(Device.DataFolder, "log*.txt", SearchOption.AllDirectories));
        Assert.InRange(new FileInfo(file).Length, 400_000, 1_000_000);
        Assert.Contains("an OutOfMemoryException", File.ReadAllText(file));
        Assert.Single(sent);
        ExpectError("unheard");
        ExpectError("xxx");
        ExpectError("OutOfMemory");
    }

    [Fact]
    public void TheQuietLogSpeaksOnlyAtTheLevelsSwitchedOn()
    {
        Log.w("unheard");
        Log.SetPrintLogTypes(PrintLogLevel.Warining);
        Log.w("heard");
        // Errors stay silent although only warnings were switched on: the call selects levels and
        // does not set a lowest one.
        Log.e("unheard");

        Assert.Equal(["heard"], Warnings);
    }

    [Fact]
    public void TheToolViewIsForDevelopersAndKeepsTheNewestMatchingLines()
    {
        BriscoToolView.Show();
        Assert.Null(BriscoToolView.instance);
        var view = OpenToolView();

        view.Filter.Text = "coin";
        for (var i = 0; i < 1000; i++)
        {
            BriscoLog.Log(i % 2 == 0 ? "coin" : "crate");
        }

        Assert.InRange(view.logStr.Length, 4096, 8192 + 50);
        Assert.Contains("[499](coin)", view.logStr);
        Assert.DoesNotContain("crate", view.logStr);
    }

    [Fact]
    public void TheFourthQuickTapOnTheCounterShowsItsSpeedButtons()
    {
        OpenToolView().SwitchCounter();
        var counter = World.First<BriscoFPS>()!;

        // The taps come 0.2 seconds apart, and the check inside the loop makes sure that the
        // buttons do not appear before the fourth.
        for (var tap = 1; tap <= 4; tap++)
        {
            Input.FeedTap(Canvas.ToScreen(counter.TapZone.CanvasBounds.Centre));
            Run(0.2f);
            Assert.Equal(tap == 4, counter.speedBln);
        }

        counter.SpeedButtons.Children[^1].Require<Button>().Press();
        Assert.Equal(3, Clock.Scale);
    }

    /// <summary>
    /// The flag must come first, since Show leaves the instance null without it.
    /// </summary>
    private static BriscoToolView OpenToolView()
    {
        Device.HasDeveloperTools = true;
        BriscoToolView.Show();
        return BriscoToolView.instance!;
    }
}
