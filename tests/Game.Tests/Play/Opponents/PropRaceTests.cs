namespace Tumbleway.Game.Tests;

/// <summary>Races of four, in which boxes hold something to use on the others.</summary>
public class PropRaceTests : RunTest
{
    private const int QuietPiece = 1;
    private const float Gap = 17;
    private const float LongestDelay = 1.5f;

    private static CharacterManager Race => CharacterManager.Instance!;
    private static CharacterControl Rival => Race.characters.First(runner => runner != Hero);

    [Theory]
    [InlineData(BuffPropType.跟踪导弹)]
    [InlineData(BuffPropType.香蕉皮)]
    [InlineData(BuffPropType.大水泡)]
    [InlineData(BuffPropType.飞碟)]
    public void AThrownPropHoldsItsVictimUpForAMomentButNotUnderAnUmbrella(BuffPropType type)
    {
        LineUp();
        Assert.InRange(DelayOf(Rival, by: Hero), 0.5f, LongestDelay);
        Assert.InRange(DelayOf(Hero, by: Rival), 0.5f, LongestDelay);
        Assert.Equal(0, DelayOf(Hero, by: Rival, isShielded: true));
        Assert.True(Hero.charCtrl.IsOn && Hero.currentSpeed > 10);

        float DelayOf(CharacterControl victim, CharacterControl by, bool isShielded = false)
        {
            var (first, second) = type == BuffPropType.香蕉皮 ? (by, victim) : (victim, by);
            var start = Hero.Owner.Position.Z;
            var aside = 1;
            foreach (var runner in Race.characters)
            {
                var (lane, lead) = runner == first ? (0, 0) : runner == second ? (0, -Gap) : (aside *= -1, 2 * Gap);
                runner.charCtrl.Relocate(new(3 * lane, 0, start + lead));
                runner.character.trackId = lane;
                runner.Owner.Get<NPCRoadChecker>()?.IsOn = false; // who throws stays in the lane, too
            }
            Run(0.2f);
            if (isShielded)
            {
                Use(victim, BuffPropType.护盾, seconds: 6);
            }
            var (delay, usual) = (0f, Hero.currentSpeed);
            Use(by, type, Race.DurationOf(type));
            RunFor(5, () =>
            {
                // It keeps its lane and its pace, whatever lies ahead.
                victim.character.trackId = 0;
                victim.currentSpeed = victim.BuffProps.IsHeldUp ? victim.currentSpeed : usual;
                delay += !victim.charCtrl.IsOn ? Clock.Delta : victim.currentSpeed < 0.6f * usual ? Clock.Delta / 2 : 0;
            });
            return delay;
        }
    }

    [Fact]
    public void RivalsWhoCatchUpWithTheHeroPassOneAfterAnother()
    {
        LineUp();
        foreach (var rival in Race.characters.Where(runner => runner != Hero))
        {
            rival.charCtrl.Relocate(rival.Owner.Position with { Z = Hero.Owner.Position.Z - 6 });
        }
        Run(0.2f);
        Assert.Equal(1, Hero.curRank);
        var (place, since) = (1, 1f);
        RunFor(20, () =>
        {
            since += Clock.Delta;
            if (Hero.curRank > place)
            {
                Assert.Equal(place + 1, Hero.curRank);
                Assert.True(since > 0.5f, $"{since} s");
                since = 0;
            }
            place = Hero.curRank;
        });
    }

    [Theory]
    [InlineData(3)]
    [InlineData(19)]
    [InlineData(35)]
    public void RivalsDontRunInsideEachOther(int level)
    {
        const int Races = 8;

        var (steps, stepsInside) = (0, 0);
        for (var race = 1; race <= Races; race++)
        {
            Restart();
            Chance.Seed(race);
            Assert.True(GameSetup.StartLevel(level));
            var bot = new Bot(BotSettings.Expert);
            RunUntil(() =>
            {
                UISpeak.instance.OrNull()?.OnClickNextStep();
                if (Master.IsGameRun)
                {
                    bot.Step();
                    steps++;
                    stepsInside += NPCControl.OnRoad.Any(one => NPCControl.OnRoad.Any(other => other != one && IsInside(one, other))) ? 1 : 0;
                }
                return Master.GameState == GameState.LevelComplete;
            }, limit: 150);
        }

        // Two who change lanes may brush past each other.
        Assert.InRange((float)stepsInside / steps, 0, 0.12f);

        static bool IsInside(NPCControl one, NPCControl other) =>
            Vector3.Abs(one.Owner.Position - other.Owner.Position) is { X: < 1, Y: < 1.5f, Z: < 1 };
    }

    [Fact]
    public void TheBoxesChangeTheirColourWithoutTheTown()
    {
        LineUp();
        var (town, box) = (Material.Require("Materials/Toy"), Template.Require("Races/MysteryBox").Copy());
        var looks = Enumerable.Range(0, 20).Select(_ =>
        {
            Run(1.1f);
            (box.Active, box.Active) = (false, true);
            return (town.Colour, box.GetInChildren<Renderer>()!.Material!.Colour);
        }).ToList();
        Assert.Single(looks.Select(look => look.Item1).Distinct());
        Assert.True(looks.Select(look => look.Item2).Distinct().Count() > 1);
    }

    [Fact]
    public void ARaceWithTooFewRacersIsRunByThoseThereAreAndLeavesNothingBehind()
    {
        LineUp(heroes: 2);
        ExpectError("lacks");
        Assert.Equal([1, 2], Race.characters.Select(runner => runner.curRank).Order());
        Use(Hero, BuffPropType.护盾, seconds: 60);
        Assert.True(Hero.characterData.isBuffProtect);
        Race.clearNpc();
        Run(1);
        Assert.False(Hero.characterData.isBuffProtect);
        Assert.Empty(NPCControl.OnRoad);
    }

    [Fact]
    public void EffectsThatOverlapEachEndAsTheyShould()
    {
        LineUp();
        var usual = Hero.currentSpeed;
        Hero.BuffProps.onHitedByUFO();
        Hero.BuffProps.onHitedByUFO();
        Hero.BuffProps.onHited(new BuffPropInfo { type = BuffPropType.香蕉皮, buffKeepDuration = 1 });
        Hero.BuffProps.onUFOBuffOver();
        Hero.BuffProps.onUFOBuffOver();
        Run(1.2f);
        Assert.Equal((usual, true), (Hero.currentSpeed, Hero.charCtrl.IsOn));

        Use(Hero, BuffPropType.护盾, seconds: 1);
        Run(0.5f);
        Use(Hero, BuffPropType.护盾, seconds: 1);
        Run(0.7f);
        Assert.True(Hero.characterData.isBuffProtect);
        Run(0.5f);
        Assert.False(Hero.characterData.isBuffProtect);
    }

    [Theory]
    [InlineData("SignLeft", -1)]
    [InlineData("SignRight", 1)]
    public void ARacerReadsASignpostAndChangesLaneEachTimeThatItIsPutUp(string name, int side)
    {
        LineUp();
        var rival = Rival;
        var sign = Template.Require($"Obstacle/Special/{name}").Copy();
        for (var time = 0; time < 2; time++)
        {
            sign.Active = false;
            Run(0.5f);
            rival.character.trackId = -side; // beside the hero, where it has no reason of its own to turn
            rival.charCtrl.Relocate(rival.Owner.Position with { X = -side * rival.roadWidth });
            (sign.Active, sign.Position) = (true, rival.Owner.Position + Vector3.UnitZ * 12);
            var lanes = new HashSet<int>();
            RunFor(0.8f, () => lanes.Add(rival.character.trackId));
            Assert.NotEmpty(sign.Require<AssistComponent>().CollisionNPCIdList);
            Assert.Contains(0, lanes);
        }
    }

    [Fact]
    public void APauseStopsTheClocksOfThePropsAndNobodyUsesOneMeanwhile()
    {
        LineUp();
        Use(Hero, BuffPropType.护盾, seconds: 2);
        Rival.onGotBuffProp(new BuffPropInfo { type = BuffPropType.护盾, buffKeepDuration = 1 });
        Master.SaveAndPause();
        Run(8);
        Assert.True(Hero.characterData.isBuffProtect);
        Assert.NotNull(Rival.characterData.buffInfo);
        Master.Restore();
        Run(5.1f);
        Assert.False(Hero.characterData.isBuffProtect);
        Assert.Null(Rival.characterData.buffInfo);
    }

    [Fact]
    public void WhatARacerRunsIntoNeitherCarriesNorLiftsTheHero()
    {
        LineUp();
        var (ferry, tram) = (Lay("SkyFerry"), Lay("Tram"));
        Hero.character.healthy.SetInvincible(5);
        (PlayerControl.isOpenPlayerJumpTruck, PlayerControl.ObstacleHeight) = (true, 5);
        ferry.GetObstacle(Rival);
        tram.GetObstacle(Rival);
        Assert.Equal((false, false, true), (ferry.isPointActive, tram.Contact.Lift.isJumpPlayer, PlayerControl.isOpenPlayerJumpTruck));

        static ObstacleComponent Lay(string name) =>
            Template.Require("Obstacle/" + name).Copy(Hero.Owner.Position + Vector3.UnitZ * 60, Quaternion.Identity)
                .Require<ObstacleComponent>();
    }

    [Fact]
    public void InARaceForRedEnvelopesAHitTakesMoneyAlong()
    {
        LineUp();
        Road.rewardItem = Road.Owner.Add<RewardItem>();
        Race.characterGotBuffProp(Rival, MD5Code.Encode("7"));
        Race.characterGotBuffProp(Hero, MD5Code.Encode("30"));
        Assert.Equal((7, 30), (RewardItem.MoneyOf(Rival), RewardItem.MoneyOf(Hero)));
        Assert.Equal([0, 30, 0], Gameplay.getRankInfo()[^1]);

        Race.seekerBombHitCharacter(new() { buffCatser = Rival, buffReciever = Hero, buffKeepDuration = 1 });
        Run(3);
        Assert.Equal((12, 25), (RewardItem.MoneyOf(Rival), RewardItem.MoneyOf(Hero)));
        Assert.Equal("+12", Rival.Owner.GetInChildren<RankLabel>(includeInactive: true)!.Text.Text);
    }

    [Fact]
    public void OneWhoRunsAwayTeasesTheHeroFirstAndIsCaughtWhenPassed()
    {
        Assert.True(GameSetup.StartLevel(1));
        RunUntil(() => LevelModelManager.Instance is { type: > 0 } && Hero.isInit);
        Race.Init(new SceneObject("Runaway").Add<NpcLevelInfo>(
            info => (info.hero, info.openType, info.npcActiveDistance) = (3, NpcOpenType.前方待机触发跑, 60)));
        while (!Master.IsGameRun)
        {
            UISpeak.instance.OrNull()?.OnClickNextStep();
            Step();
        }
        var runaway = (NPCControl)Rival;
        Run(0.5f);
        Assert.Equal((0, false), (runaway.currentSpeed, LevelModelManager.Instance!.isLevelStart));
        RunUntil(() => LevelModelManager.Instance.isLevelStart, limit: 10);
        Assert.True(runaway.currentSpeed > Hero.currentSpeed);
        Assert.False(runaway.Runaway!.isCatch);
        Hero.ResetPosition(runaway.Owner.Position + Vector3.UnitZ * 5);
        Run(0.2f);
        Assert.True(runaway.Runaway.isCatch);
        ExpectError("ShowTargetEnemy");
        Assert.Equal(1, GameDataManager.getVali(G_DataType.Kill_NPC));
    }

    private static void LineUp(int heroes = NPCManager.Models)
    {
        StartRun();
        LayRoad(new MapContent { mapID = QuietPiece, speed = 28 });
        Template.Require("Races/Manager").Copy();
        var own = GameDataManager.getCurrentRoleIndex() + 1;
        Race.Init(Enumerable.Range(own, heroes).Select(hero => new SceneObject("Racer").Add<NpcLevelInfo>(info => info.hero = hero)));
        Race.characterStartRun();
        Hero.character.isInvicinble = true;
        Run(1);
    }

    private static void Use(CharacterControl runner, BuffPropType type, float seconds)
    {
        runner.characterData.onGotBuffProp(new BuffPropInfo { type = type, buffKeepDuration = seconds });
        runner.BuffProps.useBuffProp();
    }

    private static void RunFor(float seconds, Action each)
    {
        for (var end = Clock.Time + seconds; Clock.Time < end;)
        {
            Step();
            each();
        }
    }
}
