namespace Tumbleway.Game.Tests;

/// <summary>The hero holds out at a stop, and always gets to run on.</summary>
public class DefendStopTests : EnemyTest
{
    private readonly List<EnemyControlData> waves = [];
    private readonly List<DefendEnemyObstacleData> movers = [];

    [Fact]
    public void WavesComeOneAfterAnotherAndTheHeroRunsOnWhenAllAreBeaten()
    {
        Wave(1, time: 0.2f);
        Wave(7, time: 0.4f, isLast: true);
        Wave(3, time: 0.6f);
        var stop = Stand();
        Run(3);
        Assert.Equal((2, true), (InPlay.Count(), Hero.isStopRun));
        Enemies.ClearEnemy();
        RunUntil(() => InPlay.Any(enemy => enemy is MouseEnemy { IsAlive: true }));
        Enemies.ClearEnemy();
        RunUntil(() => stop.isPause);
        RunUntil(() => Hero.GetCurrentSpeed() > 10);
        Assert.False(Hero.isDefendEnemyStop);
    }

    /// <summary>As when the road is laid anew under a hero who stands there.</summary>
    [Fact]
    public void AStopThatGoesLeavesNobodyStanding()
    {
        Wave(1, time: 60);
        var stop = Stand();
        Run(1);
        Assert.True(Hero.isStopRun);
        stop.Owner.Active = false;
        RunUntil(() => Hero.GetCurrentSpeed() > 10);
    }

    [Fact]
    public void WhoIsNotBeatenStrikes()
    {
        Wave(1, time: 0.1f);
        Stand();
        RunUntil(() => Health.HealthyValue < 3);
        Assert.True(Hero.isStopRun);
    }

    [Fact]
    public void ThoseWhoComeTheSameWayStandSideBySide()
    {
        Wave(1, time: 0.1f);
        Wave(7, time: 0.1f);
        Stand();
        RunUntil(() => Health.HealthyValue < 3);
        var places = InPlay.Select(toy => toy.Owner.Position.X).Order().ToArray();
        Assert.InRange(places[1] - places[0], 1.6f, 4);
    }

    [Fact]
    public void WhoFallsThereGetsUpAndFinishesIt()
    {
        Wave(1, time: 0.1f, isLast: true);
        Wave(7, time: 0.3f);
        var stop = Stand();
        RunUntil(() => Health.HealthyValue == 0);
        Run(1);
        Hero.Resurrection(isAddResurrectCount: true, isPlayer: true);
        RunUntil(() => InPlay.Any(enemy => enemy is FireEnemy { IsAlive: true }));
        Assert.True(Hero.isStopRun);
        Enemies.ClearEnemy();
        RunUntil(() => stop.isPause && Hero.GetCurrentSpeed() > 10);
    }

    [Fact]
    public void TheFallOfAChiefEndsItAtOnce()
    {
        Wave(11, time: 0.1f);
        waves[^1].needStopDefendWhenDie = true;
        Wave(1, time: 60);
        var stop = Stand();
        RunUntil(() => InPlay.Any());
        Enemies.ClearEnemy();
        Assert.True(stop.isPause);
    }

    [Fact]
    public void AChiefThatHasLostItsCrownComesDodgingUntilItsNextLife()
    {
        Wave(11, time: 0.1f, isLast: true);
        waves[^1].HP = 800;
        Wave(11, time: 0.2f);
        Stand();
        RunUntil(() => InPlay.Any(static toy => toy.curState == EnemyState.Run));
        var chief = InPlay.Single();
        chief.OnSkillHurt(300, isLeft: true);
        Assert.False(chief.HasLostCrown);
        chief.OnSkillHurt(200, isLeft: true);
        Assert.True(chief.HasLostCrown);
        var (left, right) = (0f, 0f);
        RunUntil(
            () =>
            {
                var aside = Hero.Owner.PointToLocal(chief.Owner.Position).X;
                (left, right) = (MathF.Min(left, aside), MathF.Max(right, aside));
                return left < -1 && right > 1;
            },
            limit: 6);
        chief.OnSkillHurt(400, isLeft: true);
        RunUntil(() => InPlay.Any(static toy => toy.IsAlive), limit: 10);
        Assert.False(InPlay.Single(static toy => toy.IsAlive).HasLostCrown);
    }

    [Fact]
    public void NoSkillHurtsAToyThatIsStillUnfolding()
    {
        const int Lives = 6;
        for (var i = 0; i < Lives; i++)
        {
            Wave(11, time: 0.1f, isLast: true);
            waves[^1].actionType = 1;
        }
        Stand();
        var toys = new HashSet<EnemyBase>();
        for (var life = 0; life < Lives; life++)
        {
            RunUntil(() => InPlay.Any(toy => toy is { IsAlive: true, curState: EnemyState.Action }));
            var enemy = InPlay.Single(toy => toy.IsAlive);
            toys.Add(enemy);
            enemy.OnSkillHurt(500, isLeft: true);
            Assert.True(enemy.IsAlive);
            RunUntil(() => enemy.curState != EnemyState.Action);
            enemy.OnSkillHurt(500, isLeft: true);
            Assert.False(enemy.IsAlive);
            RunUntil(() => !enemy.Owner.Active);
        }
        Assert.InRange(toys.Count, 1, Lives - 1); // some came twice
    }

    [Fact]
    public void AToyThatOnlyStandsThereRushesAtWhoHitsIt()
    {
        Wave(1, time: 0.1f);
        (waves[^1].HP, waves[^1].isHurtInterrupt, waves[^1].defendEnemy!.moveType) = (500, false, DefendEnemyMoveType.静止);
        Stand();
        RunUntil(() => InPlay.Any());
        var enemy = InPlay.Single();
        RunUntil(() => enemy.curState == EnemyState.None);
        enemy.OnSkillHurt(100, isLeft: true);
        RunUntil(() => enemy.curState == EnemyState.Run, limit: 5);
    }

    [Fact]
    public void WhatRollsInHaltsInItsLaneAndIsBowledOverByAToyThatStormsIn()
    {
        movers.Add(new()
        {
            obstacleID = 1,
            localPosition = new(-10, 0, 12),
            localRotation = Rotations.FromEuler(0, 90, 0),
            localScale = Vector3.One,
            stopPointPos = new(0, 0, 10),
            hitPointPos = new(0, 9, 20),
            runSpeed = 9,
            hitSpeed = 20,
            waitTime = 60,
        });
        Wave(1, time: 4);
        waves[^1].defendEnemy!.isHitObstacle = true;
        var stop = Stand();
        var pram = stop.Owner.Parent!.Require<ObstacleGroup>().defendEnemyObstacle.Single();
        var farthest = float.MinValue;
        RunUntil(() =>
        {
            farthest = MathF.Max(farthest, pram.target.Position.X - stop.Owner.Position.X);
            return pram.IsWaiting;
        });
        Assert.InRange(farthest, -0.5f, 0.5f);
        RunUntil(() => pram.target.Position.Y > stop.Owner.Position.Y + 5);
        RunUntil(() => !pram.target.Active);
    }

    [Fact]
    public void AToyThatThePoolsLackIsReportedAndHoldsNobodyUp()
    {
        Wave(77, time: 0.1f);
        var stop = Stand();
        RunUntil(() => stop.isPause, limit: 5);
        Assert.Contains(TakeErrors(), error => error.Contains("no enemy 77"));
    }

    private void Wave(int toy, float time, bool isLast = false) => waves.Add(new EnemyControlData
    {
        enemyId = toy,
        crossType = (int)CrossType.防守,
        HP = 100,
        needCheckGround = true,
        localPosition = new(0, 0, 12),
        startPos = new(4, 0, 12),
        endPos = new(0, 0, 6),
        defendEnemy = new() { appearTime = time, openMoveType = true, moveSpeed = 10, attackFrequency = 1, isTimeLocked = isLast, backDistance = [3, 4] },
    });

    /// <summary>A plan with the stop 20 m ahead, which the hero has reached.</summary>
    private DefendEnemyStop Stand()
    {
        var holder = new SceneObject("Plan", Road.curGround!.Owner) { Position = Feet + Vector3.UnitZ * 20 };
        var plan = holder.Add<ObstacleGroup>();
        DefendEnemyStopData record = new() { maxEnemyCount = 5, distance = 60 };
        plan.CreateObstacleGroup(
            new() { enemys = [.. waves], defendEnemyObstacle = [.. movers], defendEnemyStop = [record] }, isPlaying: true);
        plan.ShowObstacles(BuildStyle.普通, onlyCoinsShow: false);
        var stop = plan.defendEnemyStop.Single();
        RunUntil(() => stop.isPlayerStop);
        return stop;
    }
}
