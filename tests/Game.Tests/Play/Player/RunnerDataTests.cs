/*
 * Tests the run's bookkeeping without a running hero: the combo score, the limited helpers and the
 * debuff. Time passes only where a test calls an update itself.
 */
namespace Tumbleway.Game.Tests;

public sealed class RunnerDataTests : GameTest
{
    private readonly PlayerDate data = new();

    [Fact]
    public void AComboGrowsToItsCapAndStartsAnewAfterAPause()
    {
        int Next()
        {
            data.onGotComboObj(ComboType.Track);
            return data.ComboScore;
        }

        Assert.Equal([100, 200, 300, 500, 800, 1000, 1000], [.. Enumerable.Range(0, 7).Select(_ => Next())]);
        // The steps add up to 3.1 seconds without a pickup, enough for the combo to lapse.
        for (var step = 0; step < 3.1f * Clock.StepsPerSecond; step++)
        {
            data.updateInfo();
        }
        Assert.Equal(100, Next());
    }

    [Fact]
    public void ShieldsAndTheSecondChanceRunOut()
    {
        var rides = new SceneObject().Add<DriverManager>();
        // Each ride taken along saves the hero once, so the second question is refused. The second
        // round shows that a new ride brings a new chance.
        foreach (var _ in Enumerable.Range(0, 2))
        {
            (data.isTakeDriver, data.driverInfo) = (true, rides.TakeAlong(1));
            Assert.Equal((true, false), (data.isCanGoOnWhenDied(), data.isCanGoOnWhenDied()));
        }
        data.driverInfo = rides.TakeAlong(0);
        Assert.False(data.isCanGoOnWhenDied());

        // Of 40 requests for a shield 30 are granted.
        Assert.Equal(30, Enumerable.Range(0, 40).Count(_ => data.isCanUseShield()));
    }

    [Fact]
    public void OnlyTheListedPickupsCureADebuff()
    {
        var debuff = data.debuffInfo;
        debuff.HitDebuff(new() { debuffType = ObstacleDebuffType.自己, debuffRemoveSpeed = 60, debuffSeflLiveIdList = [4] });
        debuff.HitProp(3);
        debuff.Update(1);
        Assert.Equal((true, 51), (debuff.isDebuff, debuff.debuffValueCurr));

        // Id 4 is on the list and id 3 was not. Updating by zero seconds shows that the pickup
        // ends the debuff, not time.
        debuff.HitProp(4);
        debuff.Update(0);
        Assert.False(debuff.isDebuff);
    }
}
