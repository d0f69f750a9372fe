namespace Tumbleway.Game.Tests;

public sealed class PowerTests : PickupTest
{
    /// <summary>Not a power that lies on the runner, but one that has to get on with them.</summary>
    private const SkillType SkyRoad = SkillType.NONE;

    /// <summary>All that a runner can take.</summary>
    private static readonly SkillType[] All =
        [.. TimedEffect.AllFor(new()).Where(power => power.StartedBy != PowerSources.None).Select(power => power.Type), SkyRoad];

    /// <summary>Every two powers that can be on together, each of them once as the one that ends first.</summary>
    public static IEnumerable<object[]> Pairs() =>
        from first in All
        from second in All
        where first < second && (first, second) != (SkyRoad, SkillType.FLY_BY_ITEM)
        from firstEndsFirst in new[] { true, false }
        select new object[] { first, second, firstEndsFirst };

    [Theory]
    [MemberData(nameof(Pairs))]
    public void ThePowerThatEndsFirstLeavesTheOtherOn(SkillType first, SkillType second, bool firstEndsFirst)
    {
        var (brief, lasting) = firstEndsFirst ? (first, second) : (second, first);
        Start(first, firstEndsFirst ? 1 : 6);
        Start(second, firstEndsFirst ? 6 : 1);
        Run(0.5f);
        Assert.True(IsOn(brief));
        RunUntil(() => !IsOn(brief), limit: 3);
        Run(2.2f);
        Assert.True(IsOn(lasting));

        RunUntil(() => !IsOn(lasting), limit: 6);
        Run(3);
        Assert.False(Hero.character.isInvicinble);
        Assert.Equal(1, Powers.Giant.Size, 0.01f);
        Assert.InRange(HeightOverRoad, -0.5f, 0.5f);
    }

    [Fact]
    public void AllPropsCanBeTakenInOneRunAndAreHeardOnceAtEachEnd()
    {
        using var sound = new SilentSound();
        foreach (var prop in new[] { ShieldProp, MagnetProp, DoubleCoinProp, GrowUpProp, FlyMachineProp })
        {
            RunInto(prop);
        }
        Run(2);
        Assert.All([SkillType.SHIELD, SkillType.MAGNET, SkillType.DoubleCoin, SkillType.GrowUp, SkyRoad], power => Assert.True(IsOn(power)));
        Run(12);

        Assert.DoesNotContain(All, IsOn);
        Assert.True(Coins > 80 && Coins % 2 == 0, $"{Coins} coins");
        Assert.All(["shield", "magnet", "double_coins", "resize1", "resize2", "rainbow"], clip => Assert.Equal(1, TimesHeard(clip)));

        // Two that end in one breath are heard as one.
        Assert.InRange(TimesHeard("power_down"), 3, 4);

        int TimesHeard(string clip) => sound.Played.Count(name => Path.GetFileName(name) == clip);
    }

    [Fact]
    public void TheShieldTakesOneHit()
    {
        var hearts = Hero.character.healthy.HealthyValue;
        RunInto(ShieldProp);
        LayCrate(6);
        RunUntil(() => !Hero.character.isShield, limit: 1);

        Assert.Equal(hearts, Hero.character.healthy.HealthyValue);
        Assert.False(Powers.Shield.Look.IsShown);
        Assert.True(Hero.Owner.Child("ShieldBreak")?.Active);
        Assert.Equal(0, GameRunUI.instance!.m_propUI!.m_listButton.Single(static button => button.m_itemID == (int)TypeProp.Shield).m_time);
    }

    [Fact]
    public void AGiantKicksObstaclesAwayAndLandsBeforeGrowing()
    {
        Start(SkillType.FLY_BY_ITEM, 10);
        Run(2);
        Powers.GrowUp(10);
        Assert.Equal((false, GameMode.NormalRun), (Hero.character.isFly, Master.gameMode));
        Run(3);

        var hearts = Hero.character.healthy.HealthyValue;
        var crate = LayCrate(6);
        RunUntil(crate.CheckHitFly, limit: 1);
        Assert.Equal(hearts, Hero.character.healthy.HealthyValue);
    }

    public static TheoryData<string, Action> Seats => new()
    {
        { "Mecha_Stand", () => Hero.StartChangeToMecha(12) },
        { "Tiger", () => Powers.startDriverTiger() },
        { "Row", LeadIntoABoat },
        { "飞行", () => Road.flyRewardRoad!.StartFly(12) },
    };

    [Theory]
    [MemberData(nameof(Seats))]
    public void NeitherAnIceCreamNorAStrikeSetsTheHeroRunningWhereItSitsOrFlies(string pose, Action begin)
    {
        begin();
        Run(3);
        PickupRewards.AddPickupData(Lay(Ahead(3), PickupId.IceCream), Hero);
        Run(1);
        Assert.Equal(pose, Hero.HeroAnimation!.animator!.State.Name);

        Skills.UseProp(TypeProp.Clear, 0);
        Run(3);
        Assert.Equal(pose, Hero.HeroAnimation.animator.State.Name);
    }

    [Theory]
    [InlineData(SkillType.MAGNET)]
    [InlineData(SkyRoad)]
    public void APauseCostsNoTime(SkillType power)
    {
        Start(power, 2);
        Run(1);
        Gameplay.PauseGame();
        Run(20);
        Gameplay.ResumeGame();
        Run(0.8f);

        Assert.True(IsOn(power));
    }

    [Fact]
    public void AFlightFromASideLaneGoesToTheMiddleFirst()
    {
        Hero.HandleSwipe(SwipeDir.Left);
        Run(0.5f);
        Assert.Equal("OK", Powers.StartFly(5, FlightKind.Skill));
        Assert.Equal("You are flying already!", Powers.StartFly(5, FlightKind.Skill));
        Run(0.2f);
        Assert.False(Hero.character.isFly);
        Run(0.2f);
        Assert.Equal((true, 0), (Hero.character.isFly, Hero.character.trackId));

        // From there it only leans aside.
        Hero.HandleSwipe(SwipeDir.Left);
        Run(0.1f);
        Assert.Equal((0, "FlyLeft"), (Hero.character.trackId, Hero.HeroAnimation!.animator!.State.Name));

        new SceneObject().Add<FlyTrigger>().Deserialize(
            new() { localPosition = Ahead(30), localScale = Vector3.One, colliderSize = new Vector3(40, 60, 2) });
        RunUntil(() => !Hero.character.isFly, limit: 3);
        Assert.Equal("No flying on this stretch!", Powers.StartFly(5, FlightKind.Skill));
    }

    [Fact]
    public void TheSkyRoadEndsWhereFlyingDoesAndBeginsBehindIt()
    {
        Assert.True(Road.flyRewardRoad!.StartFly(60));
        Run(2);
        LayFlyTrigger(FlyTrigger.FlyType.禁止飞行);
        RunUntil(() => !Hero.character.isFlyReward, limit: 3);
        RunUntil(() => Hero.charCtrl.IsGrounded, limit: 4);

        Assert.True(Road.flyRewardRoad.StartFly(5));
        Run(2);
        Assert.False(Hero.character.isFlyReward);
        LayFlyTrigger(FlyTrigger.FlyType.恢复飞行);
        RunUntil(() => Hero.character.isFlyReward, limit: 3);

        void LayFlyTrigger(FlyTrigger.FlyType type) => new SceneObject().Add<FlyTrigger>().Deserialize(
            new() { localPosition = Ahead(30), localScale = Vector3.One, colliderSize = new Vector3(40, 90, 2), type = (int)type });
    }

    [Theory]
    [InlineData(SkillType.FLY_BY_ITEM, 0)]
    [InlineData(SkillType.FLY_BY_ITEM, 2)]
    [InlineData(SkyRoad, 2)]
    public void NoPowerOutlastsItsRun(SkillType inTheAir, float seconds)
    {
        Array.ForEach([SkillType.SHIELD, SkillType.MAGNET, SkillType.DoubleCoin, SkillType.GrowUp, inTheAir], power => Start(power, 20));
        Run(seconds);
        Gameplay.EndGame();
        Run(1);

        Assert.DoesNotContain(All, IsOn);
        Assert.True(Hero.character is { isFly: false, isFlyReward: false, isFall: false });
        Assert.True(Hero.character is { isInvicinble: false, healthy.isInvincible: false });
        Assert.Equal((1, 0), (Powers.Giant.Size, Pools.LentCount));
    }

    [Fact]
    public void TheRiderSkillCoolsDown()
    {
        Skills.canUseSkill = true;
        Skills.UseDriverSkill(1, Hero);
        Assert.False(Powers.canUseDriver);
        RunUntil(() => Powers.canUseDriver, limit: 61);
    }

    [Fact]
    public void TheSkyRoadFollowsBendsAndHillsAndIsClearedAway()
    {
        var sky = Road.flyRewardRoad!;
        Assert.True(sky.StartFly(14));
        Assert.False(sky.StartFly(14));
        Run(2);
        for (var second = 0; second < 12; second++)
        {
            Assert.True(Probe.Down(Hero.Owner.Position + Vector3.UnitY, out var hit, 2, Layer.Ground));
            Assert.InRange(hit.Owner.GetInParents<Ground>()!.Owner.PointToLocal(Hero.Owner.Position).X, -0.6f, 0.6f);
            Assert.InRange(HeightOverRoad, sky.flyHeight - 0.5f, sky.flyHeight + 0.5f);
            Run(1);
        }
        RunUntil(() => !Hero.character.isFlyReward, limit: 2);
        Assert.False(Probe.Down(Hero.Owner.Position + Vector3.UnitY, out _, 2, Layer.Ground), "The rainbow outlasts the flight.");
        Run(2.5f);

        Assert.Null(sky.curGround);
        Assert.Equal((20, true), (Hero.currentSpeed, Hero.character.healthy.isInvincible));
        Assert.InRange(HeightOverRoad, -0.5f, 0.5f);
    }

    [Fact]
    public void TheSkyRoadGrowsFromAThreadAndLeavesNoPieceThin()
    {
        var sky = Road.flyRewardRoad!;
        sky.StartFly(14);
        Run(0.1f);
        var first = sky.curGround!.Owner;
        Assert.InRange(first.LocalScale.X, 0, 0.2f);
        sky.RemoveAllRoad();
        Assert.Equal(Vector3.One, first.LocalScale);

        sky.StartFly(14);
        Run(sky.flyUpTime);
        Assert.Equal(Vector3.One, sky.curGround!.Owner.LocalScale);
    }

    [Theory]
    [InlineData(5)]
    [InlineData(16)]
    [InlineData(18)]
    [InlineData(20)]
    public void TheSkyRoadNeitherBeginsNorEndsUnderARoof(int piece)
    {
        LayRoad(Piece(piece));
        for (var flight = 0; flight < 8; flight++)
        {
            Assert.True(Road.flyRewardRoad!.StartFly(1));
            RunUntil(() => Hero.character.isFlyReward, limit: 15);
            RunUntil(() =>
            {
                Assert.False(Hero.playerTrackInfo!.IsUnderRoof);
                return HeightOverRoad > 10;
            });
            Run(0.6f);
            Assert.Equal(Road.flyRewardRoad.flyHeight, HeightOverRoad, 1f);
            RunUntil(() => !Hero.character.isFlyReward, limit: 15);
            Assert.False(Hero.playerTrackInfo!.IsUnderRoof);
            RunUntil(() => HeightOverRoad < 0.5f, limit: 2.5f);
            Assert.False(Hero.playerTrackInfo!.IsUnderRoof);
            Run(1.5f);
            Assert.InRange(HeightOverRoad, -0.5f, 0.5f);
        }
    }

    [Fact]
    public void AFlightThatIsCalledDownInATunnelNeverTakesOff()
    {
        LayRoad(Piece(5));
        RunUntil(() => Hero.playerTrackInfo!.IsUnderRoof, limit: 30);
        Assert.True(Road.flyRewardRoad!.StartFly(1));
        Road.flyRewardRoad.ComeDown();
        for (var time = 0f; time < 12; time += Clock.StepLength)
        {
            Run(Clock.StepLength);
            Assert.False(Hero.character.isFlyReward);
        }
    }

    [Fact]
    public void TheFlyerLeadsOverTheRainbowRoadAndBack()
    {
        const int RainbowPiece = 31;
        RunInto(FlyerProp);
        RunUntil(() => Road.curGround!.mapID == RainbowPiece, limit: 2);
        Assert.Equal(20, Hero.currentSpeed);
        RunUntil(() => Road.curGround!.mapID != RainbowPiece, limit: 20);
        Run(1);

        Assert.True(Coins > 20, $"{Coins} coins");
        Assert.Equal((GameState.Running, GroundType.Normal), (Master.GameState, Road.groundType));
        Assert.InRange(HeightOverRoad, -0.5f, 0.5f);
    }

    [Fact]
    public void TheSkyRoadComesAlongWhenTheRainbowBeginsBeneathIt()
    {
        Road.flyRewardRoad!.StartFly(14);
        Run(3);
        RainbowManger.instance!.EnterRainbowRoad(1);
        Run(4);
        for (var second = 0; second < 4; second++)
        {
            Assert.True(Probe.Down(Hero.Owner.Position + Vector3.UnitY, out _, 2, Layer.Ground));
            Run(1);
        }
        RunUntil(() => !Hero.character.isFlyReward, limit: 10);
    }

    private static void Start(SkillType power, float seconds)
    {
        Powers.driverTigerDura = seconds;
        if (power == SkyRoad)
        {
            Road.flyRewardRoad!.StartFly(seconds);
        }
        else
        {
            Powers.Use(Effect(power), seconds);
        }
    }

    private static TimedEffect Effect(SkillType power) => Powers.Effects.Single(effect => effect.Type == power);

    /// <summary>With everything that belongs to it: flag, look and protection.</summary>
    private static bool IsOn(SkillType power) => power == SkyRoad
        ? Hero.character is { isFlyReward: true, healthy.isInvincible: true }
        : Effect(power) is { IsOn: true } effect && effect switch
        {
            ShieldEffect shield => shield.Look.IsShown,
            MagnetEffect magnet => magnet.Look.IsShown,
            GiantEffect giant => Hero.character.isInvicinble && giant.Size > 1.3f,
            FlightEffect or TigerRide => Hero.character.isInvicinble,
            _ => true,
        };

    private static void LeadIntoABoat()
    {
        var gate = new SceneObject { Position = Ahead(4) };
        gate.Add<BoxShape>(box => (box.IsTrigger, box.Size) = (true, new(20, 20, 1)));
        gate.Add<RowingChanger>();
    }
}
