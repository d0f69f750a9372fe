namespace Tumbleway.Game.Tests;

/// <summary>What is heard on the way from the loading screen through a run and back.</summary>
public class HubSoundTests : HubTest
{
    [Fact]
    public void AHeroHasAMotifAJokeThatDoesNotNagAndAFanfare()
    {
        using var sound = new SilentSound();
        Scenes.Load(GameSetup.FirstScene);
        Play("until UIMain; wait 19");
        Assert.Single(sound.Played, "pip_funny");

        Give(ItemID.Coin, 5000);
        Play("press Next; wait 1; press Next; wait 1; press Start; press Buy; press Hooray; wait 0.5");
        Assert.Contains("bo_chosen", sound.Played);
        Assert.Single(sound.Played, "bo_unlocked");
    }

    [Fact]
    public void AHeroWhoIsLeftAloneHumsThreeSongsAndThenFallsSilent()
    {
        using var sound = new SilentSound();
        Scenes.Load(GameSetup.FirstScene);
        Play("until UIMain; wait 70");
        Assert.Equal(["pip_hum", "pip_hum2", "pip_hum3"], sound.Played.Where(clip => clip.Contains("_hum")).Order());
        sound.Played.Clear();
        Play("wait 60");
        Assert.Empty(sound.Played);
    }

    /// <summary>What shows itself there goes on, and is heard twice at most.</summary>
    [Theory]
    [InlineData("Mechs", "mech_arrive")]
    [InlineData("Pets", "_hello")]
    public void AScreenThatNobodyTouchesFallsSilent(string door, string sound)
    {
        OpenHub();
        using var device = new SilentSound();
        Play($"press Gear; wait 0.5; press {door}; wait 32");
        Assert.Equal(2, device.Played.Count(clip => clip.Contains(sound)));
        device.Played.Clear();
        Play("wait 6");
        Assert.Empty(device.Played);
    }

    [Fact]
    public void ALostRunIsHeardFromTheFirstStepToTheNewBestScore()
    {
        using var sound = new SilentSound();
        Scenes.Load(GameSetup.FirstScene);
        Play("until UIMain");
        TutorialManager.instance!.IsTutorial = false;
        Play("press Start; until UIGameOver; wait 2");

        string[] story = ["footstep1", "heart_lost", "pip_dizzy", "tick", "result", "count", "new_best"];
        Assert.Equal(story, sound.Played.Intersect(story));
    }
}
