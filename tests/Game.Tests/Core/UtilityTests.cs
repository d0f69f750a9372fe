namespace Tumbleway.Game.Tests;

public class UtilityTests : GameTest
{
    [Theory]
    [InlineData(0, 0, 0, "(0, 0)")]
    [InlineData(0, 0, 1, "")]
    [InlineData(0, 2, -4, "(2, 2)")]
    [InlineData(1, 0, 1, "")]
    [InlineData(1, -5, 6, "(2, 3)")]
    public void AQuadraticHasTwoRootsOrNone(float a, float b, float c, string roots) =>
        Assert.Equal(roots, MathUtils.SolveQuadratic(a, b, c).ToString());

    [Theory]
    [InlineData(0, 10)]
    [InlineData(3, 25)]
    [InlineData(6, 0)]
    public void AShotMeetsATargetThatIsSlowerThanItself(float targetSpeed, float meeting)
    {
        var meets = MathUtils.CalculateIntersection(Vector3.Zero, new(0, 0, 10), new Vector3(0, 0, targetSpeed), 5, out var point);

        Assert.Equal(meeting > 0, meets);
        AssertNear(new(0, 0, meeting), point);
    }

    [Fact]
    public void ProjectionsClampThePointButNotItsShare()
    {
        Vector3 end = new(0, 2, 2);

        AssertNear(end, MathUtils.ProjectPointToLineSegment(Vector3.Zero, end, new(5, 4, 4), out var t));
        Assert.Equal(2, t);
        AssertNear(new(0, 1, 1), MathUtils.ProjectPointToLineSegmentIgnoringY(Vector3.Zero, end, new(5, 9, 1), out _));
        AssertNear(end, MathUtils.BezierDeCasteljau(Vector3.Zero, Vector3.One, Vector3.One, end, 1.5f));
        var mirror = MathUtils.CalculateReflectionMatrix(MathUtils.PlaneEquation(Vector3.UnitY, Vector3.UnitY));
        AssertNear(new(0, 0, 2), Vector3.Transform(end, mirror));
    }

    [Theory]
    [InlineData(30, 30)]
    [InlineData(200, 90)]
    [InlineData(-10, -10)]
    public void ATurnGoesNoFurtherThanAllowedOrNeeded(float allowed, float turned)
    {
        var rotation = MathUtils.RotateTowards(Quaternion.Identity, Rotations.FromEuler(0, 90, 0), allowed);

        Assert.Equal(turned, MathUtils.AngleSigned(Vector3.UnitZ, rotation * Vector3.UnitZ, Vector3.UnitY), 0.01f);
    }

    [Fact]
    public void RandomDrawsCoverTheirRange()
    {
        var range = new IntRange(2, 4);

        Assert.Equal([2, 3, 4], Enumerable.Range(0, 100).Select(_ => range.GetValue()).Distinct().Order());
        Assert.Equal([3, 4, 5, 6], MathUtils.RandomArrayInRange(3, 7).Order());
    }

    [Theory]
    [InlineData(8 * 24 * 60, "1周前")]
    [InlineData(36 * 60, "1天前")]
    [InlineData(90, "1小时前")]
    [InlineData(-5, "1秒前")]
    public void AStampIsToldByItsAge(int minutes, string words) =>
        Assert.Equal(words, new TimestapUtil().DateStringFromNow($"{new DateTimeOffset(Now.AddMinutes(-minutes)).ToUnixTimeSeconds()}"));

    [Fact]
    public void TextsAndDatesConvertBothWays()
    {
        Assert.Equal("3月4日 15时00分", TimestapUtil.getTime($"{new DateTimeOffset(Now).ToUnixTimeSeconds()}"));
        Assert.Equal("YWJj", StringUtil.EncodeTo64(StringUtil.DecodeFrom64ToByteArray("YWJj")));
        Assert.Equal(("1,234,005", "2.99"), (StringUtil.FormatNumbers(1234005), StringUtil.FormatNumbers(2.999f)));
        Assert.Equal(Now, DateUtil.ConvertToDateTime(DateUtil.ConvertToStringWithSeconds(DateUtil.ConvertToInt32(Now))));
        Assert.Equal([Now.AddDays(7), Now.AddDays(5)], new[] { Now.DayOfWeek, DayOfWeek.Monday }.Select(NextDay));

        DateTime NextDay(DayOfWeek day) => DateUtil.GetNextDateOfDayOfWeek(Now, day);
    }

    [Fact]
    public void TheRoadLibraryCountsSessionsAndDays()
    {
        ConfigParams.Instance.IncrementPlaysCount();
        Now = Now.AddDays(3);
        Restart();

        Assert.True(ConfigParams.Instance is { sessionsCount: 2, PlaysCount: 1, daysFromFirstStart: 3 });
    }

    [Fact]
    public void TheRatingQuestionIsRememberedUntilItIsRefused()
    {
        ConfigParams.Instance.RateQuestionAsked();
        Now = Now.AddDays(2);
        Restart();
        Assert.True(ConfigParams.Instance is { rateAsked: true, daysFromLastRateQuestion: 2 });
        Assert.True(ConfigParams.Instance.CanAskForRate());

        ConfigParams.Instance.NeverAskForRate();

        Assert.False(ConfigParams.Instance.CanAskForRate());
    }

    [Fact]
    public void AnEncryptedTextOpensOnlyWholeAndWithItsKey()
    {
        var locked = FileUtil.EncryptStr("Pip 皮普", "right");

        Assert.Equal("Pip 皮普", FileUtil.DecryptStr(locked, "right"));
        Assert.Null(FileUtil.DecryptStr(locked, "wrong"));
        Assert.All([locked[..^4], locked[..8], "?"], broken => Assert.Null(FileUtil.DecryptStr(broken, "right")));
    }

    [Fact]
    public void ASingletonRefusesASecondOfItsKind()
    {
        var first = new SceneObject().Add<Lonely>();
        new SceneObject().Add<Lonely>();

        ExpectError("Two instances of the same singleton");
        Assert.Same(first, Lonely.Instance);
    }

    private sealed class Lonely : ComponentSingleton<Lonely>;
}
