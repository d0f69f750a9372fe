/*
 * Checks which clip an obstacle plays, and when, for the modes its record can name. The tests
 * write small clips and definitions, put an obstacle ahead of a hero who is held still, and move
 * the hero by hand to cross the trigger distance. Later tests cover what builds on the clips:
 * walkers, sets of blocks, chains of parts and the stomper.
 */
namespace Tumbleway.Game.Tests;

public sealed class ObstacleAnimationTests : ObstacleTest
{
    private const string Player = "<ClipPlayer clips='Animations/Sample' />";

    public ObstacleAnimationTests()
    {
        // A hero who ran on would trigger obstacles at times the tests did not choose.
        HoldHero();
        WriteContent("Animations/Sample.xml", """
            <Clips>
              <Clip name="idle" length="1" /><Clip name="active" length="1" /><Clip name="yawn" length="1" />
              <Clip name="积木动画三" length="0.2"><Cue at="1" call="onAnimationOver" /></Clip>
            </Clips>
            """);
    }

    /// <summary>
    /// The three clips are those expected at 60 units, at 30 units, and 1.5 seconds later, when the
    /// "active" clip of one second has run out. A null means that nothing plays.
    /// </summary>
    [Theory]
    [InlineData(ObstacleAnimType.无, null, null, null)]
    [InlineData(ObstacleAnimType.待机循环加距离触发, "idle", "active", null)]
    [InlineData(ObstacleAnimType.播放一次加距离触发, null, "active", null)]
    [InlineData(ObstacleAnimType.距离触发加待机循环, null, "active", "idle")]
    [InlineData(ObstacleAnimType.待机循环加碰撞触发, "idle", "idle", "idle")]
    [InlineData(ObstacleAnimType.随机动画, "yawn", "yawn", "yawn")]
    [InlineData(ObstacleAnimType.距离触发加循环抵达目标点静止, null, "idle", "idle")]
    [InlineData(ObstacleAnimType.距离触发加随机动画, null, "active", "yawn")]
    [InlineData(ObstacleAnimType.距离触发一个动画, null, "active", null)]
    [InlineData(ObstacleAnimType.原点触发一个动画, null, null, null)]
    public void AModePlaysItsClipsAsTheHeroComes(ObstacleAnimType mode, string? far, string? near, string? later)
    {
        var anim = Put(Define("", body: Player), 60, Playing(mode)).Animation.anim!;
        Step(2);
        Assert.Equal(far, anim.Current?.Name);

        Hero.Owner.Position = Ahead(30);
        Step(2);
        Assert.Equal(near, anim.Current?.Name);

        Run(1.5f);
        Assert.Equal(later, anim.Current?.Name);
    }

    [Theory]
    [InlineData(ObstacleAnimType.待机循环加碰撞触发, "active")]
    [InlineData(ObstacleAnimType.循环抵达目标点触发, "active")]
    [InlineData(ObstacleAnimType.距离触发加循环抵达目标点静止, null)]
    public void OtherModesWaitForAContactOrTheEndOfTheWay(ObstacleAnimType mode, string? clip)
    {
        var obstacle = Put(Define("", body: Player), 20, Playing(mode));
        Step(2);
        Assert.Equal("idle", obstacle.Animation.anim!.Current?.Name);

        (obstacle.isTriggered, obstacle.isOnTargetPos) = (true, true);
        Step(2);
        Assert.Equal(clip, obstacle.Animation.anim.Current?.Name);
    }

    [Fact]
    public void AHeroInAnotherLaneDoesntWakeAnObstacleThatMindsItsOwn()
    {
        var name = Define("", "<Animation isSingleTrackTrigger='true' />", Player);
        // The two actions are joined into one delegate: Playing fills in the clips, then the
        // second moves the record into the next lane.
        var beside = Put(name, 20, Playing(ObstacleAnimType.距离触发加待机循环) + (record => record.localPosition.X = 3));
        var inFront = Put(name, 20, Playing(ObstacleAnimType.距离触发加待机循环));
        Step(2);
        Assert.Equal((false, true), (beside.Animation.isPlayActiveAnim, inFront.Animation.isPlayActiveAnim));
    }

    [Fact]
    public void ClipsStandStillWhileTheGameIsPaused()
    {
        var state = Put("CandyLog", 20).Animation.anim!.Current!;
        Master.GameState = GameState.Pause;
        // One step lets the pause reach the clip before its time is noted.
        Step();
        var time = state.Time;
        Run(0.5f);
        Assert.Equal(time, state.Time);
    }

    [Fact]
    public void AWalkerHoldsStillForItsKeyframeClip()
    {
        // The walker covers 2 units a second and pauses after 0.5 seconds for "yawn", which lasts
        // 1 second. It is thus at 1 unit from 0.5 to 1.5 seconds, and at 2 units after 2 seconds,
        // when "idle" plays again.
        var walker = Put(Define("type='两点移动'", body: Player), 60, record =>
        {
            (record.activeType, record.PointB, record.moveSpeed) = ((int)ActiveType.关键帧激活, new(10, 0, 0), 2);
            record.keyframeAttribute = new()
            {
                keyframeAnimType = (int)KeyframeAnimType.行走循环加关键帧动画,
                time = 0.5f,
                keyframeAnimName = "yawn",
                runAnimName = "idle",
            };
        });
        walker.ActiveTriggerResult();

        Run(1.4f);
        Assert.Equal(1, walker.ObstacleTrans.Position.X, 0.1f);
        Run(0.6f);
        Assert.Equal(2, walker.ObstacleTrans.Position.X, 0.1f);
        Assert.Equal("idle", walker.Animation.anim!.Current?.Name);
    }

    [Fact]
    public void TheSeventhSetOfBlocksAssemblesAndGetsItsCrown()
    {
        var name = Define("type='积木动画'", body: $"""
            {Player}<BlockMessage showTrans="Crown" />
            <Object name="jimu1" /><Object name="jimu3-02"><Object name="Crown" /></Object>
            <Object name="Collider_1" /><Object name="Collider_7" />
            """);
        var body = Put(name, 60, record => record.totemsAniID = 7).ObstacleTrans;
        // Set 7 shows the body "jimu3-02" together with its own collider; "jimu1" and "Collider_1"
        // belong to another set and stay hidden.
        Assert.Equal(["jimu3-02", "Collider_7"], Shown()); // as loose blocks

        Hero.Owner.Position = Ahead(30);
        // Long enough for the assembling clip of 0.2 seconds, after which the crown may show.
        Run(0.4f);
        Assert.Equal(["jimu3-02", "Crown", "Collider_7"], Shown());

        // The first entry of the tree is the body itself, which is skipped.
        IEnumerable<string> Shown() => body.Tree().Skip(1).Where(part => part.IsActiveInWorld).Select(part => part.Name);
    }

    [Fact]
    public void AChainStartsItsLinksOneAfterAnother()
    {
        // Each link's nextTime is the wait before the link after it. A starts at 0, B at 0.5
        // seconds, and C together with B, as B waits 0.
        var name = Define("", """
            <Chain><multiAnimList>
              <link animTarget="A" animName="idle" nextTime="0.5" />
              <link animTarget="B" animName="idle" nextTime="0" defShow="false" />
              <link animTarget="C" isMove="true" moveVec="0 4 0" moveTime="1" animTargetPos="1 0 0" />
            </multiAnimList></Chain>
            """, $"<Object name='A'>{Player}</Object><Object name='B'>{Player}</Object><Object name='C' />");
        var body = Put(name, 2 * Speed + 5, record => record.animType = (int)ObstacleAnimType.时间触发连环动画).ObstacleTrans;
        Run(1);
        // The hero is still too far away, so a second of waiting must not start the chain.
        Assert.False(body.Child("A")!.Require<ClipPlayer>().IsPlaying());

        Hero.Owner.Position = Ahead(10);
        Run(0.4f);
        Assert.Equal((true, false), (body.Child("A")!.Require<ClipPlayer>().IsPlaying(), body.Child("B")!.Active));
        Run(0.6f);
        Assert.True(body.Child("B")!.Active);
        // One second after the start C has moved for half of its moveTime: 2 of the 4 units up,
        // from the place (1, 0, 0) it was given.
        AssertNear(new(1, 2, 0), body.Child("C")!.LocalPosition, 0.2f);
    }

    [Fact]
    public void AnAuthorSetsTheUsualStepOfAChainOnce()
    {
        var name = Define("",
            "<Chain><multiAnimList><link animTarget='A' /><link animTarget='A' isActive='true' /></multiAnimList></Chain>",
            $"<Object name='A'>{Player}</Object>");
        var obstacle = Put(name, 60, record => record.animType = (int)ObstacleAnimType.时间触发连环动画);
        obstacle.Chain.multiAnimDef.nextTime = 0.9f;
        var tool = obstacle.Owner.Add<ObstacleComponentTestTool>();
        tool.CheckMultAnim();
        // The default of 0.9 goes to the plain link only; the one marked isActive keeps its 0.2.
        Assert.Equal([0.9f, 0.2f], obstacle.Chain.multiAnimList.Select(link => link.nextTime));
        Assert.Contains("idle", tool.GetMultiAnimName(7));
    }

    [Fact]
    public void TheStomperIsDownLongBeforeTheHeroArrivesAndUpAgainAtItsNextPlace()
    {
        var plan = Show(Record("Stomper", 3 * Speed));
        var head = plan.obstacleComps[0]!.Owner.Descendant("Head")!;
        Run(2);
        // Two seconds pass with the hero three times Speed away, and the head must still hang at
        // its full height.
        Assert.Equal(3, head.LocalPosition.Y);

        Hero.Owner.Position = Ahead(Speed);
        Run(1);
        Assert.Equal(0, head.LocalPosition.Y);

        // Init is what readies a reused obstacle, so it has to lift the head that the last use
        // left down.
        plan.obstacleComps[0]!.Init();
        Assert.Equal(3, head.LocalPosition.Y);
    }

    /// <summary>
    /// Builds an action that fills a record with the mode and its clips. Minimum and maximum of the
    /// random time are both 1, which leaves nothing to chance in when "yawn" is played.
    /// </summary>
    private static Action<ObstacleComponentFieldInfoData> Playing(ObstacleAnimType mode) => record =>
    {
        (record.animType, record.animClip, record.activeAnimClip) = ((int)mode, new() { name = "idle" }, new() { name = "active" });
        (record.idleAnimNames, record.minRandomTime, record.maxRandomTime) = (["yawn"], 1, 1);
    };
}
