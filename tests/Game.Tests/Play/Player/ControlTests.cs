namespace Tumbleway.Game.Tests;

public sealed class ControlTests() : HeroTest(withServices: true)
{
    private static readonly Vector2 Thumb = new(360, 500);

    [Theory]
    [InlineData(0, 80, SwipeDir.Up)]
    [InlineData(10, -80, SwipeDir.Down)]
    [InlineData(-80, 60, SwipeDir.Left)]
    [InlineData(80, -60, SwipeDir.Right)]
    [InlineData(-60, 60, SwipeDir.Up)]
    [InlineData(60, -60, SwipeDir.Down)]
    [InlineData(15, 15, SwipeDir.Middle)]
    public void ADragHasOneDirection(float right, float up, SwipeDir expected) =>
        Assert.Equal(expected, Hero.AnalyzeSwipe(new Swipe(Thumb, Thumb + new Vector2(right, up))));

    [Fact]
    public void ADragActsOnceAndBeforeTheFingerLifts()
    {
        Press(Key.Left);
        var lanes = new[] { 0, 15, 45, 200, 300 }.Select(way =>
        {
            Input.FeedPointer(Thumb + Vector2.UnitX * way, isDown: true);
            Step();
            return Flags.trackId;
        });

        Assert.Equal([-1, -1, 0, 0, 0], [.. lanes]);
    }

    [Theory]
    [InlineData(Key.A, -1)]
    [InlineData(Key.Right, 1)]
    public void ALaneChangeBeginsInTheNextStepAndIsOverInAQuarterOfASecond(Key key, int lane)
    {
        Press(key);
        var way = Record(() => Feet.X * lane, () => Flags.isShiftMove);
        Step();

        Assert.True(way[1] > 0.2f);
        Assert.InRange(way.Count, 9, 15);
        Assert.Equal(way.Order(), way);
        Assert.Equal(lane * Lane, Feet.X, 0.01f);
    }

    [Fact]
    public void TheEdgeOfTheRoadAndAWallAreKnockedAgainst()
    {
        Box(new Vector3(Lane, 0, 20), new Vector3(2.7f, 3, 60));
        Press(Key.Right);
        Assert.Equal((0, "KnockRight", TurnDir.Right), (Flags.trackId, Pose, Flags.turnInput));

        Press(Key.Left);
        Run(0.5f);
        Press(Key.Left);
        Assert.Equal((-1, "KnockLeft"), (Flags.trackId, Pose));
    }

    /// <summary>From the left lane, with a bus in the middle one.</summary>
    /// <param name="length">How far ahead the bus ends.</param>
    /// <param name="gap">From there to the next.</param>
    /// <param name="next">Pressed soon after.</param>
    [Theory]
    [InlineData(8, 40, null, 0)]
    [InlineData(8, 40, Key.Right, 0)]
    [InlineData(8, 40, Key.Up, -1)]
    [InlineData(8, 4, null, -1)]
    [InlineData(16, 40, null, -1)]
    public void ALaneChangeWaitsForWhatIsJustPassing(float length, float gap, Key? next, int lane)
    {
        Press(Key.Left);
        Run(0.5f);
        foreach (var middle in new[] { length - 15, length + gap + 15 })
        {
            Box(new Vector3(0, 0, middle), new Vector3(2.7f, 3, 30)).Add<ObstacleComponent>();
        }
        Press(Key.Right);
        Assert.Equal((-1, "KnockRight"), (Flags.trackId, Pose));

        if (next is { } key)
        {
            RunUntil(() => key == Key.Up || Flags.trackId == 0, limit: 1);
            Press(key);
        }
        Run(1.2f);
        Assert.Equal(lane, Flags.trackId);
    }

    [Theory]
    [InlineData(Key.Space)]
    [InlineData(Key.W)]
    public void AJumpLeavesTheGroundAtOnceClearsARoofAndLands(Key key)
    {
        Press(key);
        Assert.StartsWith("Jump", Pose);
        var heights = Record(() => Feet.Y, () => Flags.IsJump);

        Assert.True(heights[0] > 0.25f);
        Assert.InRange(heights.Max(), 3.25f, 3.6f);
        Assert.InRange(heights.Count, 39, 45);
        Assert.Equal("Land", Pose);
    }

    [Fact]
    public void JumpsAskedForInTheAirGiveOneMoreOnLanding()
    {
        Press(Key.Up);
        Run(0.3f);
        Press(Key.Up);
        Press(Key.Up);
        Run(0.7f);
        Assert.True(Feet.Y > 2);
        Assert.StartsWith("Jump", Pose);

        Run(0.7f);
        Assert.False(Flags.IsJump);
    }

    [Fact]
    public void ARollInTheAirDivesAndLastsASecond()
    {
        Press(Key.Up);
        Run(0.3f);
        Press(Key.Down);
        Run(0.15f);
        Assert.True(Flags is { IsJump: false, isRoll: true });

        Run(0.8f);
        Assert.True(Flags.isRoll);
        Assert.Contains(Pose, new[] { "Roll", "Slide" });
        Run(0.1f);
        Assert.False(Flags.isRoll);
    }

    [Theory]
    [InlineData(Key.Up, 0.15f, true)]
    [InlineData(Key.Down, 0.15f, true)]
    [InlineData(Key.Up, 0.6f, false)]
    public void AKeyJustBeforeABounceEndsIsObeyedOnLanding(Key key, float secondsEarly, bool isObeyed)
    {
        Raise(new CharacterBounceEvent(Feet + Vector3.UnitZ * 20, Feet, gravity: 30, speedX: 20, Hero, null));
        Run(1 - secondsEarly);
        Press(key);
        RunUntil(() => !Flags.isBounce);
        Step();

        Assert.Equal((isObeyed && key == Key.Up, isObeyed && key == Key.Down), (Flags.IsJump, Flags.isRoll));
    }

    [Fact]
    public void AJumpAskedForAtTheEndOfAFallFollowsIt()
    {
        Hero.ResetPosition(Feet + Vector3.UnitY * 12);
        RunUntil(() => Flags.isFall && Feet.Y < 3);
        Press(Key.Up);
        Assert.False(Flags.IsJump);

        RunUntil(() => Flags.IsJump, limit: 0.25f);
        Assert.StartsWith("Jump", Pose);
    }

    [Fact]
    public void NeitherARollNorALaneChangeMakesTheNextKeyWait()
    {
        Press(Key.Left);
        Press(Key.Right);
        Press(Key.D);
        Press(Key.Down);
        Assert.Equal((1, true), (Flags.trackId, Flags.isRoll));

        Press(Key.Up);
        Assert.Equal((true, false), (Flags.IsJump, Flags.isRoll));
        Assert.True(Feet.Y > 0.25f);
    }

    [Fact]
    public void FreeSteeringFollowsAHeldKeyAndStopsAtAWall()
    {
        Box(new Vector3(4, 0, 40), new Vector3(1, 6, 100));
        Hero.isBalanceShift = true;
        Input.FeedKey(Key.Right, isDown: true);
        Run(1.5f);

        Assert.InRange(Feet.X, 2.4f, 2.7f);
        Assert.Equal(0, Flags.trackId);
    }

    [Fact]
    public void ShortJumpsDoNotAddUpToALongFall()
    {
        for (var jump = 0; jump < 3; jump++)
        {
            Press(Key.Up);
            Assert.DoesNotContain(false, Record(() => Hero.running.isGrounded, () => Flags.IsJump));
        }
    }

    /// <summary>A new player steers from the first moment on. A lesson leads to its lane from any other, and is learnt by who is there.</summary>
    [Fact]
    public void TheFirstLessonsLeaveTheSteeringToThePlayer()
    {
        var tutorial = TutorialManager.instance!;
        (tutorial.isSkip, tutorial.IsTutorial) = (false, true);
        Press(Key.Up);
        Assert.True(Flags.IsJump);
        Run(1);
        tutorial.LeadTo(-1);
        Run(1);

        Press(Key.Up);
        Assert.False(Flags.IsJump);
        foreach (var (key, lane, isOver) in new[] { (Key.Right, 1, false), (Key.Left, 0, false), (Key.Left, -1, true), (Key.Right, 0, true) })
        {
            Press(key);
            Run(1);
            Assert.Equal((lane, isOver, isOver), (Flags.trackId, !tutorial.isShowUI, Hero.currentSpeed > 0));
        }
        tutorial.LeadTo(0);
        Assert.False(tutorial.isShowUI);
    }

    /// <summary>If it still takes the hero past what the sign stands for.</summary>
    [Theory]
    [InlineData(Key.Up, 0.2f, Gesture.Up, false)]
    [InlineData(Key.Up, 0.5f, Gesture.Up, true)]
    [InlineData(Key.Down, 0.5f, Gesture.Down, false)]
    [InlineData(Key.Down, 0.7f, Gesture.Down, true)]
    public void WhatWasBegunJustBeforeItsSignCameCounts(Key key, float seconds, Gesture gesture, bool isHeld)
    {
        Press(key);
        Run(seconds);
        TutorialManager.instance!.AskFor(gesture);
        Assert.Equal(isHeld, TutorialManager.instance.isShowUI);
    }
}
