/*
 * Plays a clip of two seconds against simulated time, with no sound device or with a silent one
 * whose levels can be read. The constructor writes and loads the clip before each test, so they
 * all begin with a source that is ready to play.
 */
namespace Tumbleway.Engine.Tests;

public class SoundTests : EngineTest
{
    private readonly SoundSource source;

    public SoundTests()
    {
        WriteContent("Ding.ogg", SilentSound.ClipFile(2));
        source = new SceneObject().Add<SoundSource>();
        source.Clip = SoundClip.Load("Ding");
    }

    [Fact]
    public void WithoutADeviceAClipPlaysForItsLengthAndAPauseDoesNotCount()
    {
        source.Play();
        Run(1.5f);
        // Of the clip's 2 seconds 1.5 are played here; 0.4 more make 1.9, still playing, and
        // another 0.2 make 2.1, past its end.
        source.Pause();
        Run(5);
        Assert.False(source.IsPlaying);

        source.Resume();
        Run(0.4f);
        Assert.True(source.IsPlaying);
        Run(0.2f);
        Assert.False(source.IsPlaying);
    }

    [Fact]
    public void OneShotsFollowTheirSourceAndItsBusAndStopWithIt()
    {
        using var device = new SilentSound();
        source.Play();
        source.PlayOnce(source.Clip, volume: 0.5f);
        source.Volume = 0.5f;
        Mixer.SetVolume(SoundBus.Effects, 0.5f);
        // The clip is heard at 0.5 (source) × 0.5 (bus) = 0.25, and the one-shot at half of that,
        // 0.125, although both changes came after it began.
        Assert.Equal([0.25f, 0.125f], device.Levels.Values.Select(Mixer.Heard));

        source.Owner.Active = false;
        Assert.Empty(device.Levels);
    }

    [Fact]
    public void ADamagedClipIsNamedAndCountsAsMissing()
    {
        WriteContent("Cut.ogg", SilentSound.ClipFile(2)[..50]);
        Assert.Null(SoundClip.Load("Cut"));
        ExpectError("'Cut'");
    }
}
