namespace Tumbleway.Game.Tests;

public class BossSoundTests : RunTest
{
    /// <summary>Pools are stocked, music changes hands and shows begin at the seams between these.</summary>
    [Fact]
    public void ALevelWithABossIsHeardFromItsFirstNoteToItsResult()
    {
        using var sound = new SilentSound();
        StartServices();
        Assert.True(new LevelTrial(World.Step).Play(16, BotSettings.Expert, seed: 1)!.IsWon);

        var tunes = Content.List("Audios/Music/", SoundClip.Extension).Select(Path.GetFileName).ToHashSet();
        Assert.Contains(sound.Played[0], tunes);
        string[] story = ["mumble_enters", "boss", "mumble_gone", "farewell", "great_sneeze", "result"];
        Assert.Equal(story, sound.Played.Where(clip => story.Contains(clip) || (tunes.Contains(clip) && !clip.StartsWith("run"))));

        var rockets = sound.Played.Where(clip => clip.StartsWith("firework")).ToArray();
        Assert.True(rockets.Length > 3);
        Assert.DoesNotContain(rockets.Zip(rockets.Skip(1)), pair => pair.First == pair.Second);
    }
}
