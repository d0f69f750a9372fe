namespace Tumbleway.Endurance.Tests;

public class EnduranceTests
{
    [Fact]
    public void LongPlayLeavesNothingBehindAndReachesEveryScreen()
    {
        var seen = Trials.Run<LongPlay>(LongPlay.Players);
        Assert.Empty(LongForm.IsOn ? Spree.Places.Except(seen) : []);
    }

    [Fact]
    public void TheMonkeyBreaksNothing() => Trials.Run<Mischief>(LongForm.Choose(brief: 3, full: 64));

    [Fact]
    public void APowerABlowOrAPauseAtAnyTimeHarmsNoRun() => Trials.Run<Medley>(LongForm.Choose(brief: 1, full: 100));

    [Fact]
    public void FumblingSpendsNothingAndStartsNoVideo() =>
        Trials.Run<Fumbling>(LongForm.Choose(brief: 1, full: 200 / Fumbling.FallsOfAVariant));

    [Fact]
    public void WhoeverTapsOnBuysNothingAndStartsNoVideo() => Trials.Run<TappingOn>(LongForm.Choose(brief: 3, full: 3 * Door.All.Count));

    [Fact]
    public void AKilledGameLosesAndDoublesNothing() => Trials.Run<SuddenDeaths>(LongForm.Choose(brief: 1, full: 20));

    [Fact]
    public void ARunThatTheSystemEndsIsPaid() => Trials.Run<CalledAway>(LongForm.Choose(brief: 1, full: 12));

    /// <summary>Each variant is another kind of run.</summary>
    [Fact]
    public void ADeadBatteryCostsHalfAMinuteOfCoinsAndNoPrize() =>
        Trials.Run<DeadBattery>(LongForm.Choose(brief: 2, full: 200 / DeadBattery.Kills));

    [Fact]
    public void AKillBetweenPressAndRewardLosesAndDoublesNothing() => Trials.Run<CutShort>(CutShort.Count);

    [Fact]
    public void WhatWasEarnedIsPaidOnceOnWhateverDayOneComesBack() =>
        Trials.Run<LeftWaiting>(LongForm.Choose(brief: LeftWaiting.Gifts, full: LeftWaiting.Count));

    [Fact]
    public void DamagedSavesLeaveAPlayableGame() => Trials.Run<DamagedSave>(LongForm.Choose(brief: 30, full: 9600));

    [Fact]
    public void DamagedTablesLeaveAPlayableGame() => Trials.Run<DamagedTable>(LongForm.Choose(brief: 30, full: 3500));

    [Fact]
    public void DamagedRoadFilesLeaveAPlayableGame() => Trials.Run<DamagedRoad>(LongForm.Choose(brief: 30, full: 3500));

    [Fact]
    public void DamagedTemplatesAndModelsLeaveAPlayableGame() => Trials.Run<DamagedAsset>(LongForm.Choose(brief: 2, full: 200));
}
