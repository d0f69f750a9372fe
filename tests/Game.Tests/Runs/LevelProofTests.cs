namespace Tumbleway.Game.Tests;

/// <summary>What every mission level promises to a new player's hero.</summary>
public class LevelProofTests : RunTest
{
    private const int Tries = 3;

    /// <summary>The first two maps are for small children. Who gets further has learnt a little.</summary>
    private const int EasyLevels = 16;
    private const long SpareMemory = 12 << 20;

    private readonly LevelTrial trial = new(World.Step);

    public static TheoryData<int> Levels => [.. FileUtil.LoadRows<ModelLevelMessage>(ModelLevelManager.FILE_NAME)
        .Where(level => level.levelID < (int)TypeLevelSpecial.经典模式)
        .GroupBy(level => level.levelType).SelectMany(kind => kind.Take(LongForm.Choose(brief: 1, full: int.MaxValue)))
        .Select(level => level.levelID)];

    [Theory]
    [MemberData(nameof(Levels))]
    public void AnExpertGetsThreeStarsAChildOneAndNobodyHardlyAny(int level)
    {
        StartServices();
        Assert.True(Wins(BotSettings.Expert with { GetsUp = false }, stars: 3) >= 2, "An expert doesn't get three stars.");
        var child = level <= EasyLevels ? BotSettings.Child : BotSettings.Clumsy;
        Assert.True(Wins(child, stars: 1, enough: 1) == 1, "A child doesn't win.");

        // The first race lets almost everybody win.
        var idle = Enumerable.Range(1, Tries).Select(seed => trial.Play(level, player: null, seed)).ToList();
        Assert.True(
            idle.Count(static end => end is not { Stars: <= 1 }) <= 1, $"Without any input the level ends with {string.Join(", ", idle)}.");

        int Wins(BotSettings player, int stars, int enough = 2) => Enumerable.Range(1, Tries)
            .Select(seed => trial.Play(level, player, seed)).Where(end => end is { IsWon: true } && end.Stars >= stars)
            .Take(enough).Count();
    }

    /// <summary>Children press as fast as they can, and whenever they like.</summary>
    [Theory]
    [InlineData(0.15f)]
    [InlineData(0.36f)]
    public void WhoOnlyPressesSpaceBeatsTheFirstBoss(float pause)
    {
        StartServices();
        var drummer = new BotSettings(ReactionTime: pause, GetsUp: false, Slashes: SlashHabit.HammersKeys);
        Assert.InRange(Enumerable.Range(1, Tries).Count(seed => trial.Play(level: 8, drummer, seed) is { IsWon: true }), 2, Tries);
    }

    [Fact]
    public void LevelAfterLevelLeavesNothingBehind()
    {
        StartServices();
        Play(2);
        var (before, objects) = (GC.GetTotalMemory(forceFullCollection: true), Count());
        Play(LongForm.Choose(brief: 4, full: 50));
        Assert.InRange(GC.GetTotalMemory(forceFullCollection: true), 0, before + SpareMemory);
        Assert.InRange(Count(), 0, objects + 50);

        void Play(int times)
        {
            for (var i = 0; i < times; i++)
            {
                Assert.NotNull(trial.Play(level: 14, BotSettings.Expert, seed: i));
            }
        }

        static int Count() => World.Roots.Sum(root => root.Tree().Count());
    }
}
