/*
 * Checks the timing of particle emitters and trails by running the world for set times and
 * counting what is left. The shared template has a delayed burst with looping smoke below it, so
 * the tests can tell an emitter's own state from that of its children.
 */
namespace Tumbleway.Engine.Tests;

public sealed class EffectTests : EngineTest
{
    private const string BurstWithSmoke = """
        <Object>
          <ParticleEmitter burst="6" duration="0.1" startDelay="0.5" lifetime="0.4" />
          <Object><ParticleEmitter rate="10" loops="true" lifetime="2" /></Object>
        </Object>
        """;

    [Fact]
    public void ABurstWaitsForItsDelayAndIsGoneAfterItsTotalDuration()
    {
        var burst = Template.Parse(BurstWithSmoke).Copy().Require<ParticleEmitter>();

        Run(0.45f);
        Assert.Equal((0, true), (burst.Count, burst.IsPlaying));
        Run(0.1f);
        Assert.Equal(6, burst.Count);
        // 0.55 seconds have passed, so this ends 0.05 after the total duration. The burst is over,
        // but the smoke below keeps IsAlive true.
        Run(burst.TotalDuration - 0.5f);
        Assert.Equal((false, true), (burst.IsPlaying, burst.IsAlive));
    }

    [Fact]
    public void StoppingAndClearingReachTheEmittersBelow()
    {
        var effect = Template.Parse(BurstWithSmoke).Copy();
        var (burst, smoke) = (effect.Require<ParticleEmitter>(), effect.Children[0].Require<ParticleEmitter>());
        Run(1.05f);

        burst.Stop();
        Run(0.5f);
        // Ten came in the first 1.05 seconds and live for 2; without the stop there would be about
        // 15.
        Assert.Equal(10, smoke.Count);

        burst.Clear();
        Assert.False(burst.IsAlive);

        burst.Play();
        Run(0.55f);
        Assert.Equal((6, 5), (burst.Count, smoke.Count));
    }

    [Fact]
    public void ATrailKeepsOnlyTheLastOfTheWayAndIsWipedByAZeroTime()
    {
        var trail = new SceneObject().Add<Trail>(trail => (trail.Seconds, trail.Width) = (0.5f, 0));
        for (var i = 0; i < 100; i++)
        {
            trail.Owner.Position += Vector3.UnitZ;
            Step();
        }

        // The trail ends at z = 100, so half a second keeps about 30 steps of the way. Zero width
        // keeps the bounds from reaching further.
        Assert.InRange(trail.Bounds.Min.Z, 70, 71);

        trail.Seconds = 0;
        Step();
        Assert.Equal(0, trail.PointCount);
    }
}
