namespace Tumbleway.Game.Tests;

/// <summary>Slashing, in a level whose rules say that nothing steers.</summary>
public class SlashTests : EnemyTest
{
    public SlashTests() => new SceneObject("Rules").Add<LevelModelManager>().type = LevelType.Enemy;

    [Fact]
    public void AHeldPointerHitsWhatIsDrawnUnderItHoweverMuchTheRoadIsBent()
    {
        GameControl.instance!.InitCurvature();
        var enemy = Mark(hp: 1000);
        var place = View.cam.WorldToScreen(enemy.slideCollider.Bounds.Centre).XY;
        var points = enemy.enemyLogic.hp;

        Drag(place - new Vector2(200, 0), place, isDown: false);
        Assert.Equal(points, enemy.enemyLogic.hp);

        Drag(place - new Vector2(200, 0), place + new Vector2(200, 0));
        Assert.InRange(points - enemy.enemyLogic.hp, 102, 108);

        // Once for each time that the slash goes over it.
        points = enemy.enemyLogic.hp;
        Drag(place - new Vector2(200, 0), place + new Vector2(200, 0), place - new Vector2(200, 0));
        Assert.InRange(points - enemy.enemyLogic.hp, 204, 216);
        Assert.Equal(0, Flags.trackId);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)] // They unfold, and pop once they are up.
    public void OneSwipePopsAllToysThatOneSeesWellBeforeTheyAreInReach(int entrance)
    {
        foreach (var aside in (float[])[-3, 0, 3])
        {
            Put(1, CrossType.静止, ahead: 45, data =>
            {
                (data.staticEnemy, data.actionType) = (new() { meetSpeed = 0 }, entrance);
                data.localPosition.X += aside;
            });
        }
        RunUntil(static () => InPlay.Count(static enemy => enemy.slideCollider.IsOn) == 3);
        Assert.DoesNotContain(InPlay, enemy => enemy.IsMarked);
        var place = View.cam.WorldToScreen(InPlay.First().slideCollider.Bounds.Centre).XY;

        Drag(place with { X = 100 }, place with { X = Canvas.Width - 100 });
        RunUntil(static () => InPlay.All(static enemy => enemy.curState != EnemyState.Action));
        Step();
        Assert.DoesNotContain(InPlay, enemy => enemy.IsAlive);
    }

    [Fact]
    public void ASwipePopsAToyFarAheadAtOnceButNotBehindOneThatIsNear()
    {
        Hero.StopRunTurnBased();
        Run(1);
        var (near, far) = (Stand(ahead: 25, aside: -2), Stand(ahead: 50, aside: 2));
        SwipeOverBoth();
        Assert.Equal((false, true), (near.IsAlive, far.IsAlive));

        Run(0.6f);
        SwipeOverBoth();
        Assert.False(far.IsAlive);

        void SwipeOverBoth() => Drag(PlaceOf(near) - new Vector2(100, 0), PlaceOf(near), PlaceOf(far), PlaceOf(far) + new Vector2(100, 0));

        static Vector2 PlaceOf(EnemyBase toy) => View.cam.WorldToScreen(toy.slideCollider.Bounds.Centre).XY;

        static EnemyBase Stand(float ahead, float aside)
        {
            var others = InPlay.ToList();
            Put(1, CrossType.静止, ahead, data =>
            {
                data.staticEnemy = new() { meetSpeed = 0 };
                data.localPosition.X += aside;
            });
            RunUntil(() => InPlay.Count() > others.Count);
            Run(0.2f);
            return InPlay.Except(others).Single();
        }
    }

    [Fact]
    public void ABlowThatAToyHasNotFeltYetIsForgottenInItsNextLife()
    {
        var toy = Unfold();
        Assert.True(toy.OnHurt(100, isLeft: true));
        while (Pools.TakeSpare(toy.Owner.Name) is { } spare)
        {
            spare.DestroyNow();
        }
        toy.Recycle();

        Assert.Same(toy, Unfold());
        RunUntil(toy.IsHurtEnabled);
        Run(0.2f);
        Assert.Equal(1000, toy.enemyLogic.hp);

        static EnemyBase Unfold()
        {
            Put(1, CrossType.静止, ahead: 45, data => (data.staticEnemy, data.actionType, data.HP) = (new() { meetSpeed = 0 }, 1, 1000));
            RunUntil(static () => InPlay.Any(static toy => toy.curState == EnemyState.Action));
            return InPlay.Single();
        }
    }

    [Theory]
    [InlineData(Key.Space)]
    [InlineData(Key.Left)]
    public void KeysSlashTheNearestCalmlyBestAndSteerNobody(Key key)
    {
        var enemy = Mark(hp: 1000);
        Press(key);
        Run(0.2f);
        Assert.InRange(enemy.enemyLogic.hp, 784, 796);

        // Three quick ones don't make up for another calm one.
        var points = enemy.enemyLogic.hp;
        for (var blow = 0; blow < 3; blow++)
        {
            Press(key);
            Run(0.1f);
        }
        Assert.InRange(points - enemy.enemyLogic.hp, 1, 200);
        Assert.Equal((0, false), (Flags.trackId, Flags.IsJump));
    }

    /// <summary>Both would strike before the next full swing.</summary>
    [Theory]
    [InlineData(7.5f, 0)]
    [InlineData(0, 4.5f)]
    public void OneCalmPressAlsoHitsWhoIsFarAsideOrFliesAbove(float aside, float above)
    {
        foreach (var share in (float[])[-0.5f, 0.5f])
        {
            Put(1, CrossType.静止, ahead: 30, data =>
            {
                (data.staticEnemy, data.needCheckGround) = (new() { meetSpeed = 0 }, false);
                data.localPosition += new Vector3(share * aside, (share + 0.5f) * above, 0);
            });
        }
        RunUntil(static () => InPlay.Count(static enemy => enemy.IsMarked) == 2 && InPlay.All(static enemy => Hero.Owner.IsNear(enemy.Owner.Position, 9)));
        Press(Key.Space);
        Assert.DoesNotContain(InPlay, enemy => enemy.IsAlive);
    }

    [Theory]
    [InlineData(0, 200)]
    [InlineData(1, 30)]
    [InlineData(5, 30)]
    public void WhoPressesBeforeThereIsAnybodyHitsLessHard(int early, int least)
    {
        for (var press = 0; press < early; press++)
        {
            Press(Key.Space);
            Run(0.15f);
        }
        var target = PlaceTarget();
        Press(Key.Space);
        Assert.InRange(target.Damage, least, least + 20);
    }

    [Theory]
    [InlineData(1, 9, 1)] // a crate
    [InlineData(3, 17, 2)] // a mouse, after its barrel
    public void EvenWhoHammersHitsAPlainToyWithEachPress(int toy, int pause, int most)
    {
        var (enemy, presses) = (Meet(toy, hp: 100), 0);
        RunUntil(() =>
        {
            if (Clock.StepCount % pause == 0)
            {
                presses += enemy.IsMarked ? 1 : 0;
                Input.FeedKeyStroke(Key.Space);
            }
            return !enemy.IsAlive;
        });
        Assert.InRange(presses, 0, most);
    }

    /// <summary>However fast one hammers, as much time is worth as much, and less than calm blows.</summary>
    [Theory]
    [InlineData(9, 620, 800)]
    [InlineData(17, 620, 800)]
    [InlineData(27, 620, 800)]
    [InlineData(36, 820, 1100)]
    public void ThreeSecondsOfHammeringAreWorthTheSameAtEachPace(int pause, int least, int most)
    {
        Hero.StopRunTurnBased();
        Run(1);
        var (target, sum) = (PlaceTarget(), 0);
        Press(Key.Space);
        for (var step = 1; step <= 180; step++)
        {
            if (step % pause == 0)
            {
                Input.FeedKeyStroke(Key.Space);
            }
            target.Damage = 0;
            Step();
            sum += target.Damage;
        }
        Assert.InRange(sum, least, most);
    }

    [Fact]
    public void WhatIsNoToyHearsOfAWholeNumber()
    {
        var target = PlaceTarget();
        Press(Key.Space);
        Assert.InRange(target.Damage, 204, 216);
    }

    [Fact]
    public void ATapOnAToyOrItsRingHitsItOnceAndAFingerThatOnlyRestsDoesNot()
    {
        var enemy = Mark(hp: 1000);
        var place = View.cam.WorldToScreen(enemy.slideCollider.Bounds.Centre).XY;
        Input.FeedPointer(place, true);
        Run(0.3f);
        Assert.Equal(1000, enemy.enemyLogic.hp);

        Input.FeedPointer(place, false);
        Step();
        Assert.InRange(1000 - enemy.enemyLogic.hp, 102, 108);

        // A hand that isn't quite still has slashed already.
        var points = enemy.enemyLogic.hp;
        Drag(place, place + new Vector2(5, 0));
        Assert.InRange(points - enemy.enemyLogic.hp, 102, 108);

        points = enemy.enemyLogic.hp;
        Drag(place + new Vector2(0, 300));
        Assert.Equal(points, enemy.enemyLogic.hp);
    }

    private static Target PlaceTarget()
    {
        var thing = new SceneObject("Bubble") { Layer = Layer.Slide, Position = Feet + new Vector3(0, 1, 20) };
        thing.Add<BoxShape>(box => (box.Size, box.IsTrigger) = (new(2), true));
        return thing.Add<Target>();
    }

    private static EnemyBase Mark(int hp)
    {
        var enemy = Meet(1, hp);
        RunUntil(() => enemy.IsMarked);
        Hero.StopRunTurnBased();
        Run(1);
        return enemy;
    }

    /// <summary>Quickly, so that whole metres lie between two samples.</summary>
    private static void Drag(params Vector2[] way) => Drag(isDown: true, way);

    private static void Drag(Vector2 from, Vector2 to, bool isDown) => Drag(isDown, from, to);

    private static void Drag(bool isDown, params Vector2[] way)
    {
        foreach (var point in way)
        {
            Input.FeedPointer(point, isDown);
            Step();
        }
        Input.FeedPointer(way[^1], false);
        Step();
    }

    private sealed class Target : Component
    {
        public int Damage;

        public void OnHurt(int damage) => Damage = damage;
    }
}
