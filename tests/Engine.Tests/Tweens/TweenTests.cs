/*
 * Runs tweens, sequences and template players in simulated time and compares positions at moments
 * that can be worked out by hand. Run and Step move the clock and so the tweens; nothing moves
 * between them. The object under test is made anew for each test and starts at zero with scale
 * one.
 */
namespace Tumbleway.Engine.Tests;

public class TweenTests : EngineTest
{
    private readonly SceneObject thing;

    public TweenTests() => thing = new SceneObject("Thing");

    [Fact]
    public void EveryEaseLeadsFromStartToEndWithoutAJump()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            for (var i = 0; i < 1000; i++)
            {
                // Each ease is sampled in 1000 steps, and none may change by 0.03 or more in one
                // of them. Steep curves pass, breaks don't.
                Assert.True(MathF.Abs(ease.At((i + 1) / 1000f) - ease.At(i / 1000f)) < 0.03f, $"{ease} jumps at {i}.");
            }
        }
        // OutBack has to shoot past its end before it settles, so values above 1 must not be
        // clamped.
        Assert.True(Ease.OutBack.At(0.6f) > 1);
    }

    [Fact]
    public void ATweenWaitsItsDelayStartsFromTheValueOfThatMomentAndCallsBackOnce()
    {
        var calls = new List<string>();
        Tweens.MoveLocal(thing, new Vector3(10, 0, 0), 1).Eased(Ease.Linear).After(0.5f)
            .OnStart(() => calls.Add("start")).OnComplete(() => calls.Add("end"));
        Run(0.4f);
        // The object is moved during the delay, at 0.4 of 0.5 seconds, and the tween has to start
        // from here. At 1.0 it is half done: 4 + (10 - 4) × 0.5 = 7. At 1.5 it ends.
        thing.LocalPosition = new Vector3(4, 0, 0);
        Assert.Empty(calls);

        Run(0.6f);
        AssertNear(new Vector3(7, 0, 0), thing.LocalPosition);
        Run(0.5f);
        Assert.Equal(["start", "end"], calls);
        Assert.Equal(0, Tweens.Count);
    }

    [Fact]
    public void TheFromFormJumpsAtOnceAndLoopsGoThereAndBack()
    {
        // The given 3 becomes the start and the present scale 1 the goal. The first loop ends at 1
        // and the second leads back to 3.
        Tweens.Scale(thing, 3, 1).From().Looping(2, thereAndBack: true);
        Assert.Equal(new Vector3(3), thing.LocalScale);
        Run(1);
        AssertNear(Vector3.One, thing.LocalScale);
        Run(1);
        AssertNear(new Vector3(3), thing.LocalScale);
    }

    [Fact]
    public void TweensEndWithoutCallbackByIdByTargetAndWithTheirObject()
    {
        var doomed = new SceneObject();
        Tweens.Value(0, 1, 1, _ => { }).Named("bar").OnComplete(() => Assert.Fail("by id"));
        Tweens.Move(thing, Vector3.One, 1).OnComplete(() => Assert.Fail("by target"));
        Tweens.Move(doomed, Vector3.One, 1).OnComplete(() => Assert.Fail("with the object"));
        // One step lets all three begin, so that running tweens are stopped and not just waiting
        // ones.
        Step();

        Tweens.Kill("bar");
        Tweens.Kill(thing);
        doomed.DestroyNow();
        Step();
        Assert.Equal(0, Tweens.Count);
    }

    [Fact]
    public void OnlyRealTimeTweensRunWhileTimeStandsStill()
    {
        Clock.Scale = 0;
        var usual = Tweens.Scale(thing, 2, 0.5f);
        var real = Tweens.Move(thing, Vector3.One, 0.5f).InRealTime();
        // A full second passes, twice what either tween needs, but at scale 0 only the one in real
        // time gets any of it.
        Run(1);
        Assert.Equal((false, true), (usual.IsDone, real.IsDone));
    }

    [Fact]
    public void OverlappingAndKilledShakesLeaveTheObjectWhereItWas()
    {
        Tweens.ShakePosition(thing, 1, new Vector3(10, 10, 0));
        Run(0.3f);
        // The second shake begins while the first holds the object off its place. If it took that
        // spot for home, the object would end up away from zero.
        var second = Tweens.ShakePosition(thing, 1, new Vector3(10, 10, 0));
        Run(0.1f);
        Assert.NotEqual(Vector3.Zero, thing.LocalPosition);

        // Killing must take back the second shake's offset at once, while the first still runs
        // until its own end.
        second.Kill();
        Run(1);
        AssertNear(Vector3.Zero, thing.LocalPosition);
    }

    [Fact]
    public void ASequencePlaysItsPartsInOrderInEveryLoop()
    {
        var (calls, shadow) = (0, new SceneObject());
        // With starts together with the part before it, Then after all earlier ones. One loop
        // lasts 2 seconds: the thing from 0 to 1, the shadow from 1 to 2, then the call.
        Tweens.Sequence()
            .Then(Tweens.Jump(thing, new Vector3(4, 0, 0), height: 2, hops: 1, seconds: 1))
            .With(Tweens.Scale(thing, 2, 0.5f))
            .Then(Tweens.MoveLocal(shadow, Vector3.UnitX, 1))
            .With(Tweens.Scale(shadow, 3, 0.5f))
            .ThenCall(() => calls++)
            .Looping(2);
        Run(0.5f);
        // Halfway through the jump the thing is at x = 2 and at the full height of 2; its scaling
        // has just ended and the shadow hasn't begun.
        AssertNear(new Vector3(2, 2, 0), thing.LocalPosition);
        AssertNear(new Vector3(2), thing.LocalScale);
        AssertNear(Vector3.One, shadow.LocalScale);

        // At 2.5 seconds the second loop is 0.5 in, so the jump must start over from its first
        // place and stand at the same point. At 4.5 both loops are over and the call was made
        // twice.
        Run(2);
        AssertNear(new Vector3(2, 2, 0), thing.LocalPosition);
        Assert.Equal(1, calls);
        Run(2);
        Assert.Equal(2, calls);
    }

    [Fact]
    public void APlayerRunsForwardsAndBackwardsAroundItsObjectsOwnPlace()
    {
        var row = Template.Parse("""
            <Object position="5 0 0"><TweenPlayer kind="Move" from="0 -10 0" to="0" duration="1" ease="Linear" /></Object>
            """).Copy();
        var player = row.Require<TweenPlayer>();
        var ends = 0;
        player.Finished.Add(() => ends++);
        // The offset is added to the object's own place, 5 0 0, and applied before any step has
        // run.
        AssertNear(new Vector3(5, -10, 0), row.LocalPosition);

        Run(1);
        player.PlayForward();
        Step();
        player.PlayBackwards();
        Run(0.5f);
        // Half of the second backwards leaves the offset midway between 0 and -10, at -5.
        AssertNear(new Vector3(5, -5, 0), row.LocalPosition);
        Run(1);
        Assert.Equal((1, false), (ends, player.IsPlaying));

        // A position set from outside becomes the object's own place. Complete leads to the offset
        // 0, so the object stays at 8.
        row.LocalPosition = new Vector3(8, 0, 0);
        player.Complete();
        AssertNear(new Vector3(8, 0, 0), row.LocalPosition);
        Assert.Equal(2, ends);
    }

    [Fact]
    public void AHandThatSwipesOnACardStaysAtItsPlace()
    {
        var finger = Template.Parse("""
            <Object size="276 380">
              <Object anchor="Top" at="88 -108.3" size="58 58">
                <TweenPlayer kind="Move" from="0 -40 0" to="0 40 0" duration="1.3" loops="-1" />
              </Object>
            </Object>
            """).Copy().Children[0];
        for (var step = 0; step < 1000; step++)
        {
            Step();

            // The layout looks at it several times a frame.
            Assert.InRange(finger.Layout().At.Y, -148.4f, -68.2f);
            Assert.InRange(finger.Layout().At.Y, -148.4f, -68.2f);
        }
    }
}
