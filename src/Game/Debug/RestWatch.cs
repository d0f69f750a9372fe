namespace Tumbleway.Game;

/// <summary>
/// Notes where a run asks nothing of the hero for long: no change of lane, no jump or roll, no beam, nothing that carries or speeds them up,
/// no mech or tiger that rams whatever comes, and no captain. Let a bot play that misses nothing.
/// </summary>
public sealed class RestWatch
{
    public const float MostSeconds = 5;

    private readonly List<Rest> rests = [];
    private (int Lane, bool Jumps, bool Rolls) latest;
    private string place = "";
    private float since = Clock.Time;

    /// <param name="Since">Game time at which it began.</param>
    public readonly record struct Rest(float Since, float Seconds, string From, string To)
    {
        public override string ToString() => $"{Seconds:0.0} s, {From} to {To}";
    }

    public IReadOnlyList<Rest> TooLong => rests;

    /// <summary>Called once a step.</summary>
    public void Step()
    {
        if (!Master.IsGameRun || PlayerControl.Instance is not { character: { } runner } hero)
        {
            since = Clock.Time;
            return;
        }
        var now = (runner.trackId, runner.isJump, runner.isRoll);
        if (now == latest && !BossManager.IsBossInSight
            && hero is { IsOn: true, isInRoof: false, isBalanceShift: false, isRoadSpline: false, curFlyingObject: null }
            && runner is { isFly: false, isFlyReward: false, isAcc: false, isBounce: false, isAutoMove: false, isClimp: false }
            && runner is { isChangeToMecha: false, isDriverTiger: false })
        {
            return;
        }
        if (Clock.Time - since > MostSeconds)
        {
            rests.Add(new(since, Clock.Time - since, place, SightWatch.PlaceOf(hero, 0)));
        }
        (latest, since, place) = (now, Clock.Time, SightWatch.PlaceOf(hero, 0));
    }
}
