/*
 * Checks prompts and progress of the tutorial. A prompt stops the hero until its gesture is made,
 * and which tutorials are still due is read through the gameplay interface, also after a restart.
 */
namespace Tumbleway.Game.Tests;

public class TutorialTests : RunTest
{
    private static TutorialManager Tutorial => TutorialManager.instance!;

    [Fact]
    public void APromptHoldsTheHeroUntilItsOwnGestureIsMade()
    {
        StartRun();
        var speed = Hero.currentSpeed;
        Tutorial.ShowTutorial(Gesture.Left, Hero.Owner);
        // The second prompt replaces the first, so Left no longer frees the hero. It also comes
        // while the speed is 0, and must not take that for the speed to give back.
        Tutorial.ShowTutorial(Gesture.Up, Hero.Owner);
        Tutorial.inputGesture = Gesture.Left;
        Tutorial.Logic();
        Assert.Equal(0, Hero.currentSpeed);

        Tutorial.inputGesture = Gesture.Up;
        Tutorial.Logic();
        Assert.Equal((speed, false), (Hero.currentSpeed, Tutorial.isShowUI));
    }

    [Fact]
    public void TutorialsAreDueUntilTheyAreEndedForGood()
    {
        StartServices();
        new SceneObject().Add<TutorialManager>();
        Assert.False(Gameplay.isTutorial(3));

        Tutorial.isSkip = false;
        Tutorial.Init();
        Tutorial.EndTutorialNotSave();
        Assert.True(Tutorial.isTutorial && Gameplay.isTutorial(1));
        Assert.False(Gameplay.UseProp(TypeProp.Shield, 1));

        Tutorial.EndTutorial();
        Tutorial.EndTutorSlideGame();
        // Only what was saved survives this, so tutorials 1 and 2 stay done while 3 is still due.
        Restart();
        StartServices();
        new SceneObject().Add<TutorialManager>(tutorial => (tutorial.isSkip, tutorial.HasMechs) = (false, false)).Init();
        Assert.Equal([false, false, true], new[] { 1, 2, 3 }.Select(Gameplay.isTutorial));
        Assert.True(Gameplay.IsNeedTutorSlideUI());
    }
}
