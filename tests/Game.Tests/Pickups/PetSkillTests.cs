namespace Tumbleway.Game.Tests;

/// <summary>What the seven pets do for the hero, as their tables and templates have it.</summary>
public sealed class PetSkillTests : PickupTest
{
    private const int TopLevel = 14;

    public PetSkillTests() => SkillConfigManager.Initialize();

    [Theory]
    [InlineData(1, 40, 0)]
    [InlineData(2, 50, 0)]
    [InlineData(4, 50, 3)]
    [InlineData(4, 50, -3)]
    public void BobbleFidgetAndEmberClearTheWay(int pet, float ahead, float aside)
    {
        var crate = CrateOnTheRoad(ahead, aside);
        Use(pet, level: 1);
        RunUntil(crate.CheckHitFly, limit: 3);
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(1, -1)]
    [InlineData(2, 1)]
    [InlineData(4, 1)]
    public void InTheLastMomentTheHerosOwnLaneIsClearedFirst(int pet, int lane)
    {
        Hero.running.Lanes.Turn(lane);
        Run(1);
        Assert.Equal(lane, Hero.character.trackId);
        var hearts = Hero.character.healthy.HealthyValue;
        foreach (var other in new[] { -1, 0, 1 }.Where(other => other != lane))
        {
            CrateOnTheRoad(12, other * Hero.roadWidth);
        }
        ObstacleComponent[] ahead = [CrateOnTheRoad(4, lane * Hero.roadWidth), CrateOnTheRoad(14, lane * Hero.roadWidth)];

        Use(pet, level: 1);
        RunUntil(() => ahead.All(crate => crate.CheckHitFly()), limit: 1);
        Assert.Equal(hearts, Hero.character.healthy.HealthyValue);
    }

    [Fact]
    public void AnUpgradedSkillReachesFurther()
    {
        var crate = CrateOnTheRoad(130);
        Use(2, level: 1);
        RunUntil(() => !Skills.playPetSkill, limit: 4);
        Assert.False(crate.CheckHitFly());
        Use(2, TopLevel);
        RunUntil(crate.CheckHitFly, limit: 4);
    }

    [Theory]
    [InlineData(3)]
    [InlineData(5)]
    public void PuddleAndMarbleLeaveCoins(int pet)
    {
        var before = CoinsOnTheRoad();
        Use(pet, level: 1);
        RunUntil(() => !Skills.playPetSkill, limit: 5);
        Assert.True(CoinsOnTheRoad() + Coins >= before + 10, $"{CoinsOnTheRoad()} coins");
    }

    [Fact]
    public void WaffleShieldsAndGlimAttracts()
    {
        Use(6, level: 1);
        Assert.True(Powers.Shield.IsOn);
        Run(1);
        Use(7, level: 1);
        Assert.True(Powers.Magnet.IsOn);
        Run(7);
        Assert.Equal((false, true), (Powers.Shield.IsOn, Powers.Magnet.IsOn));
    }

    [Fact]
    public void WaffleProlongsTheBubbleThatOneHas()
    {
        Skills.UseProp(TypeProp.Shield, 14);
        var before = Powers.Shield.TimeLeft;
        Use(6, level: 1);
        Assert.True(Powers.Shield.TimeLeft > before + 3);

        Skills.UseProp(TypeProp.Shield, 1);
        Assert.True(Powers.Shield.TimeLeft > before + 3);
    }

    private static ObstacleComponent CrateOnTheRoad(float ahead, float aside = 0)
    {
        var place = new EnemyTrackInfo();
        place.Clone(Hero.playerTrackInfo!);
        MovementBehaviour.MoveForward(place, ahead);
        var (crate, turn) = (LayCrate(0), MovementBehaviour.GetQuaternionLerp(place));
        crate.Owner.SetPose(place.GetCurrentPosition() + turn * new Vector3(aside, 0, 0), turn);
        return crate;
    }

    private static int CoinsOnTheRoad() => World.All<PickupSpawn>().Count(pickup => pickup.IsLive);

    private static void Use(int pet, int level)
    {
        GameDataManager.setVal(G_DataType.Pet_ID, pet - 1);
        var skill = SkillConfigManager.getSkill(pet + 10)!.Clone();
        skill.initByLevel(level);
        skill.add_count(new AdditionCount());
        Assert.Equal(IRunPowers.Ok, Skills.UsePetSkill(skill));
    }
}
