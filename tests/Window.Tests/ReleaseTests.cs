using System.Runtime.CompilerServices;
using Tumbleway.Engine.Desktop;

namespace Tumbleway.Window.Tests;

/// <summary>What the game lets go of also leaves the graphics card and the speakers.</summary>
public sealed class ReleaseTests : EngineTest
{
    /// <summary>A copy of the coin, since a game that was played before may keep the coin itself for good.</summary>
    private const string Token = "Models/Token";

    [Fact]
    public void ThePictureOfAModelThatWasLetGoIsFreed()
    {
        WriteContent(Token + ModelFile.Extension, Content.ReadBytes("Models/Pickups/Coin", ModelFile.Extension)!);
        using var window = new GameWindow();
        new SceneObject("Camera").Add<Camera>();
        var hold = new ContentHold();
        var mesh = ShowFor(window, hold);
        var copies = window.LastCost.MeshesHeld;
        Assert.True(copies > 0);

        hold.LetGo();
        Run(11);
        window.TakePicture(new(90, 160));
        GC.Collect();

        Assert.Equal((0, false), (window.LastCost.MeshesHeld, mesh.IsAlive));
    }

    [Fact]
    public void MusicThatHasEndedGivesBackItsFile()
    {
        using var speakers = Speakers.Open();
        if (speakers is null)
        {
            return;
        }

        var music = speakers.Play(SoundClip.Load("Audios/Effects/coin1")!, new(SoundBus.Effects, Volume: 0, Pitch: 1), loop: true);
        Run(11);
        speakers.Update();
        Assert.Equal(1, speakers.ChannelCount);

        speakers.Stop(music);
        Run(11);
        speakers.Update();
        Assert.Equal(0, speakers.ChannelCount);
    }

    // Inlined, it would leave the model on the test's own stack.
    [MethodImpl(MethodImplOptions.NoInlining)]
    private static WeakReference ShowFor(GameWindow window, ContentHold hold)
    {
        var model = hold.Load<ModelFile>(Token)!;
        var shown = new SceneObject("Token").Add<Model>(token => token.Source = model).Owner;
        shown.Position = new(0, 0, 3);
        window.TakePicture(new(90, 160));
        shown.DestroyNow();
        return new(model.Nodes.SelectMany(node => node.Surfaces).First().Mesh);
    }
}
