namespace Tumbleway.Game.Tests;

public class HuntTests : GameTest
{
    [Fact]
    public void DropsFollowTheTableUntilTheRunHasBroughtEnough()
    {
        StartServices();
        var calls = CallsManager.instance;
        var entries = calls.m_dicCallsItems;
        entries.Clear();
        for (var id = 1; id <= 3; id++)
        {
            entries[id] = new CallsItem { ID = id, minInterval = 3, maxInterval = 6, price = id };
        }
        var drops = Enumerable.Range(0, 5).Select(index => calls.getCallsInterValWithClear(index == 0).Split(',')).ToList();
        Assert.Equal(["1", "2", "3", "3", "3"], drops.Select(drop => drop[1]));
        Assert.All(drops, drop => Assert.InRange(int.Parse(drop[0]), 3, 5));

        GameDataManager.setVal(G_DataType.RedEnvelope, 1, 96);
        Assert.NotEqual("-1,0", calls.getCallsInterValWithClear(false));
        GameDataManager.setVal(G_DataType.RedEnvelope, 1, 97);
        Assert.Equal("-1,0", calls.getCallsInterValWithClear(false));
        entries.Clear();
        Assert.Equal("-1,0", calls.getCallsInterValWithClear(true));
    }
}
