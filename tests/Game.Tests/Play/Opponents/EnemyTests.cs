namespace Tumbleway.Game.Tests;

/// <summary>Toys in the way: how they meet the hero, what a hit does, and that all go back to their pools.</summary>
public class EnemyTests : EnemyTest
{
    private static readonly Dictionary<CrossType, Action<EnemyControlData>> Meetings = new()
    {
        [CrossType.相遇] = toy => (toy.startPos, toy.meetEnemy) = (new(0, 0, 30), new()),
        [CrossType.不相遇] = toy => (toy.startPos, toy.endPos, toy.dontMeetEnemy) = (new(14, 6, 0), new(-14, 6, 0), new() { moveSpeed = 12 }),
        [CrossType.追赶] = toy => (toy.endPos, toy.runAfterEnemy, toy.distance) =
            (new(0, 0, 4), new() { stillDistance = 8, stillDuration = 1, moveSpeed = 30, runSpeed = 6, meetSpeed = 12 }, 5),
        [CrossType.倒退] = toy => (toy.startPos, toy.endPos, toy.backEnemy) =
            (new(0, 0, 12), Vector3.Zero, new() { stopDistance = 15, backtotalDistance = 40, attackType = BackEnemyAttackType.逃跑 }),
        [CrossType.静止] = toy => toy.staticEnemy = new(),
    };

    public static TheoryData<CrossType> Encounters => [.. Meetings.Keys];

    [Theory]
    [MemberData(nameof(Encounters))]
    public void EveryKindOfToyManagesEveryEncounterAndGoesHome(CrossType meeting)
    {
        foreach (var toy in (int[])[1, 3, 5, 7, 9])
        {
            var marker = Put(toy, meeting, ahead: 60, Meetings[meeting]);
            RunUntil(() => marker.isCreated);
            var enemy = Assert.Single(InPlay);
            Assert.Equal(toy, enemy.enemyId);
            Health.HealthyValue = 3;
            RunUntil(() => !enemy.Owner.Active, limit: 25);
            Assert.False(Pools.IsLent(enemy.Owner));
        }
    }

    [Fact]
    public void NoToyFollowsOntoTheRainbow()
    {
        Meet(5);

        Road.EnterRainbowRoad(isEnter: true);

        Assert.Empty(InPlay);
    }

    [Fact]
    public void AToyThatComesIsAtItsMarkerWhenTheHeroIs()
    {
        var marker = Put(1, CrossType.相遇, ahead: 50, Meetings[CrossType.相遇]);
        RunUntil(() => marker.isCreated);
        var enemy = InPlay.Single();
        RunUntil(() => Hero.Owner.LeadOf(marker.Owner.Position) < 1);
        Assert.InRange(Vector3.Distance(enemy.Owner.Position, marker.Owner.Position), 0, 3);
        Run(0.5f);
        Assert.Equal(2, Health.HealthyValue);
    }

    [Fact]
    public void AChaserWhoMadeRoomForTwoOthersStillMeetsTheHeroOnceTheyAreBeaten()
    {
        int[] toys = [1, 5, 7];
        foreach (var toy in toys)
        {
            Put(toy, CrossType.追赶, ahead: 60, chaser => (chaser.endPos, chaser.distance, chaser.runAfterEnemy) = (new(0, 0, 4), 5, new()
            {
                stillDistance = 10, stillDuration = 2.4f, moveSpeed = 30, runSpeed = 9, meetSpeed = 9, backDistance = [12, 16], isHurtAlongTrack = true,
            }));
        }
        RunUntil(() => InPlay.Count() == toys.Length, limit: 20);
        Run(2);
        foreach (var beaten in InPlay.Where(static toy => toy.enemyId != 1).ToList())
        {
            beaten.OnSkillHurt(500, isLeft: true);
        }
        Health.HealthyValue = 3;
        RunUntil(() => Health.HealthyValue < 3, limit: 8);
    }

    [Fact]
    public void AHitHurtsASecondOneEndsItInCoinsFromThePool()
    {
        var enemy = Meet(1, hp: 150);
        Assert.True(enemy.OnHurt(100, isLeft: true));
        Assert.Equal((50f, true, true), (enemy.enemyLogic.hp, enemy.IsAlive, enemy.hpbar!.Owner.Active));
        var made = Pools.MadeOnDemand;
        Assert.True(enemy.OnHurt(100, isLeft: false));
        Assert.Equal((0f, 1), (enemy.enemyLogic.hp, Enemies.enemyDeadCount));
        Assert.False(enemy.OnHurt(100, isLeft: false));
        Assert.Equal(3, World.All<PickupSpawn>().Count(coin => coin.coinShapeEffect.ShowEffect));
        Assert.Equal(made, Pools.MadeOnDemand);
        RunUntil(() => !enemy.Owner.Active, limit: 4);
    }

    [Fact]
    public void ASlashOpensABarrelAndWhatRunsIntoItBurstsIt()
    {
        var mouse = (MouseEnemy)Meet(3);
        Assert.True(mouse.OnHurt(500, isLeft: true));
        Assert.Equal((true, true), (mouse.IsAlive, mouse.isShowMouse));
        Assert.True(mouse.OnHurt(500, isLeft: true));
        Assert.False(mouse.IsAlive);

        var other = (MouseEnemy)Meet(4);
        Enemies.ClearEnemy();
        Assert.False(other.IsAlive);
        RunUntil(() => !other.Owner.Active, limit: 4);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void AToyThatIsHitWhileItEntersShowsItselfAndGoesOn(int entrance)
    {
        for (var toy = 1; toy <= 10; toy++)
        {
            var marker = Put(
                toy, CrossType.静止, ahead: 60, record => (record.actionType, record.HP, record.staticEnemy) = (entrance, 500, new()));
            RunUntil(() => marker.isCreated);
            var enemy = InPlay.Single();
            enemy.OnSkillHurt(10, isLeft: true);
            Run(1.5f);
            Assert.Equal((true, EnemyState.Run), (enemy.ani.Owner.Active, enemy.curState));
            enemy.Recycle();
        }
    }

    [Fact]
    public void AMarkerBeyondTheEndOfItsPieceBringsNoToyAndSaysSo()
    {
        var marker = Put(1, CrossType.静止, ahead: 10, record => (record.curIndex, record.staticEnemy) = (500, new()));
        Run(0.5f);
        Assert.Empty(InPlay);
        Assert.Contains(marker.Owner.Path, Assert.Single(TakeErrors()));
    }

    [Fact]
    public void APauseHoldsToysStillAndTheEndOfTheRunTakesThemBack()
    {
        var enemy = Meet(7);
        Run(0.5f);
        Master.SaveAndPause();
        var (place, clip) = (enemy.Owner.Position, enemy.ani.Current?.Time);
        Run(1);
        Assert.Equal((place, clip), (enemy.Owner.Position, enemy.ani.Current?.Time));
        Master.Restore();
        Gameplay.EndGame();
        Assert.Empty(InPlay);
        Assert.Equal(0, Pools.LentCount);
    }
}
