namespace Tumbleway.Game.Tests;

/// <summary>Each kind of counter, moved by playing.</summary>
public class GoalCounterTests() : HeroTest(withServices: true)
{
    private const int Pip = 100;

    [Theory]
    [InlineData("Hurdle", Key.Up, 1, 0)]
    [InlineData("Hurdle", null, 0, 0)]
    [InlineData("HoppingCones", Key.Up, 1, 0)]
    [InlineData("Beam", Key.Down, 0, 1)]
    [InlineData("Beam", null, 0, 0)]
    public void JumpsAndRollsCountWhenTheyGetPastSomething(string obstacle, Key? answer, int jumps, int rolls)
    {
        var (jumpsBefore, rollsBefore) = (Count(AchievementType.ControlJump), Count(AchievementType.ControlDown));
        var place = Feet.Z + 30;
        Template.Require("Obstacle/" + obstacle).Copy(new Vector3(0, 0, place), Quaternion.Identity);
        RunUntil(() => Feet.Z > place - 7);
        if (answer is { } key)
        {
            Press(key);
        }
        RunUntil(() => Feet.Z > place + 4);

        Assert.Equal(
            (jumps, rolls), (Count(AchievementType.ControlJump) - jumpsBefore, Count(AchievementType.ControlDown) - rollsBefore));
    }

    [Fact]
    public void ARunCountsItsMetresCoinsAndProps()
    {
        var before = (Count(AchievementType.RunningDis), Count(AchievementType.CollectCoin));
        var start = DynamicData.RunDistance;
        ItemManager.instance.AddItem((int)TypeProp.Shield, 1);
        Template.Require("Pickups/Coin").Copy(new Vector3(0, 0.8f, Feet.Z + 20), Quaternion.Identity);
        RunUntil(() => DynamicData.RunDistance > start + 100);
        Assert.InRange(Count(AchievementType.RunningDis) - before.Item1, 80, 130);
        Assert.Equal(before.Item2 + 1, Count(AchievementType.CollectCoin));
    }

    [Fact]
    public void BoardsCountWhenTheyAreWonAndRidden()
    {
        var (owned, rides) = (Count(AchievementType.GetSkateboard), Count(AchievementType.UseSkateboard));
        ((IPayData)DataController.instance.SkateBoardMgr!.GetData(7039)!).dealSuccess(DealReason.Unlock, 1);
        LTUIInterface.instance.mInf!.UseSlide();
        Assert.Equal((owned + 1, rides + 1), (Count(AchievementType.GetSkateboard), Count(AchievementType.UseSkateboard)));
    }

    private static int Count(AchievementType type, int target = 0) => DataController.instance.AchievementMgr!.GetAchieveList()
        .Single(view => view.Type == type && view.TargetModel == target).Progress;
}
