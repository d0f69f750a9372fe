using Tumbleway.Engine.Desktop;

namespace Tumbleway.Window.Tests;

/// <summary>Runs the world in a real window, with the machine's own sound output if it has one.</summary>
public sealed class PlatformTests : EngineTest
{
    [Fact]
    public void TheRestingMouseLeavesAScriptsDragAlone()
    {
        using var platform = new WindowPlatform(new(180, 320), QualityLevel.High, icon: null);
        var held = new Vector2(100, 200);

        platform.Run(() =>
        {
            if (Clock.StepCount == 20)
            {
                Input.FeedPointer(held, isDown: true);
            }
            World.Step();
            return Clock.StepCount < 45;
        });

        Assert.Equal((held, true), (Input.PointerPosition, Input.IsPointerDown));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void SoundsPlayFromAFolderInAnyScript(bool streamed)
    {
        WriteContent("Звуки/音.ogg", Content.ReadBytes("Audios/Effects/coin1.ogg")!);
        using var speakers = Speakers.Open();

        var playing = speakers?.Play(SoundClip.Load("Звуки/音")!, new(SoundBus.Effects, Volume: 0, Pitch: 1), loop: streamed);
        GC.Collect();
        speakers?.Update();

        Assert.Equal(speakers is null ? null : 1, playing);
    }
}
