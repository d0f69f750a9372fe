namespace Tumbleway.Game.Tests;

/// <summary>How adverts are configured, loaded and refused, with a configuration of the test's own.</summary>
public class AdvertTests : GameTest
{
    private const string StateFile = "configs/__sdk_ads.conf";

    private readonly List<AdPlayResultCode> answers = [];

    [Fact]
    public void TheMostValuableUnitThatLoadsIsShown()
    {
        Start(pool: 1, units: ["cards|||low|1|9|2", "broken|||top|1|9|9", "too|few|fields", "cards|||high|1|9|4", "cards|||never|1|0|7"]);

        Assert.Equal("high", LoaderManager.getReadyAd(AdType.Video)!.mAdUnitID);
    }

    [Fact]
    public void AUnitThatFailsIsTriedAgainAMinuteLaterAndThenRestsUntilTheReset()
    {
        Start(pool: 1, units: ["broken|||only|1|9|1"]);
        var unit = PushDataManager.findAdDetail(AdType.Video, "broken", "only")!;

        Run(250);
        Assert.Equal(3, unit.LoadFailures);

        Run(60 * 7);
        Assert.InRange(unit.LoadFailures, 1, 3);
    }

    [Fact]
    public void AUnitThatNeverAnswersTimesOut()
    {
        Start(pool: 1, units: ["silent|||only|1|9|1"]);

        Ask(-3);
        Run(5);
        Assert.Empty(answers);
        Run(10);

        Assert.Equal([AdPlayResultCode.Unknown], answers);
    }

    /// <summary>A limit of 1 lets two pass, a rate of 0 none, and a position without parameters none either.</summary>
    [Theory]
    [InlineData(1, new[] { AdPlayResultCode.Success, AdPlayResultCode.Success, AdPlayResultCode.DailyLimit })]
    [InlineData(2, new[] { AdPlayResultCode.Unknown, AdPlayResultCode.Unknown, AdPlayResultCode.Unknown })]
    [InlineData(3, new[] { AdPlayResultCode.Unknown, AdPlayResultCode.Unknown, AdPlayResultCode.Unknown })]
    public void AdvertsBetweenScreensNeedParameters(int position, AdPlayResultCode[] expected)
    {
        Start(pool: 0, units: ["cards|||one|0|9|1"], sites: """{ "site": "1", "rate": 100, "limit": 1 }, { "site": 2, "rate": 0, "limit": 9 }""");

        for (var i = 0; i < expected.Length; i++)
        {
            Ask(position);
            Run(7);
        }

        Assert.Equal(expected, answers);
    }

    [Fact]
    public void AdvertsBetweenScreensKeepTheirDistance()
    {
        Start(pool: 0, units: ["cards|||one|0|9|1"], sites: """{ "site": 2, "rate": 100, "limit": 9 }""");
        List<bool> shown = [];
        foreach (var seconds in (int[])[0, 10, 21])
        {
            Now = Now.AddSeconds(seconds);
            UniversalVideoManager.PlayInterstitialVideo(InterstitialVideoType.Pause);
            shown.Add(UIManager.instance.GetPanel(VideoCard.c_name) is { Active: true });
            Run(7);
        }

        Assert.Equal([true, false, true], shown);
    }

    [Theory]
    [InlineData("")]
    [InlineData("{ \"status\": ")]
    public void ABrokenConfigurationFallsBackToTheDefault(string text)
    {
        WriteContent("data/adverts.json", text);
        StartServices();
        Run(1);

        Assert.True(UniversalVideoManager.isAdsOpen(CommonVideoType.Revive));
    }

    [Fact]
    public void ADamagedStateFileCountsAsEmptyAndOnlyChangesAreWritten()
    {
        var path = Path.Combine(Device.DataFolder, StateFile);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, "[1, 2");
        Start(pool: 1, units: ["cards|||one|1|9|1"]);
        Run(1);
        var written = File.GetLastWriteTimeUtc(path);

        Run(120);
        Assert.Equal(written, File.GetLastWriteTimeUtc(path));

        Ask(-3);
        Run(7);
        Assert.Contains("VideoSuccessCount", File.ReadAllText(path));
    }

    [Theory]
    [InlineData("all", true)]
    [InlineData("none", false)]
    [InlineData("-3, abc", true)]
    [InlineData("-5", false)]
    public void APoolServesThePositionsThatItLists(string positions, bool isServed)
    {
        Start(pool: 1, units: ["cards|||one|1|9|1"], positions: positions);

        Assert.Equal(isServed, UniversalVideoManager.isAdsOpen(CommonVideoType.LuckyWheel));
    }

    [Fact]
    public void ABannerComesOnceItIsLoadedAndTakesRoomFromThePanels()
    {
        Start(pool: 2, units: ["cards|||strip|2|9|1"], runs: 0);
        var room = UIManager.instance.UIRoot.Layout().Height;

        UniversalVideoManager.ShowBanner(100, bottom: true);
        Run(1);
        Assert.True(BottomBannerUI.isShow && UIManager.instance.UIRoot.Layout().Height < room);
        var camera = new SceneObject("Camera").Add<Camera>();
        camera.Owner.Add<AdaptCameraRect>();
        Assert.Equal((1, true), (camera.Viewport.Y + camera.Viewport.W, camera.Viewport.Y > 0));

        UniversalVideoManager.HideBanner();
        Assert.Equal((room, new Vector4(0, 0, 1, 1)), (UIManager.instance.UIRoot.Layout().Height, camera.Viewport));
    }

    private void Ask(int position) => QorvOfflineSDKAPI.ShowAdAndVideo(position, (_, _, code, _) => answers.Add(code));

    private void Start(int pool, string[] units, string sites = "", string positions = "", float runs = 1)
    {
        var lines = string.Join(", ", units.Select(unit => $"\"{unit}\""));
        WriteContent("data/adverts.json", $$"""
            {
              "status": 1, "coverParam": [{{sites}}],
              "data": [{ "pool_type": {{pool}}, "pos_control": "{{positions}}", "ad_detail": [{{lines}}] }]
            }
            """);
        StartServices();
        Run(runs);
    }
}
