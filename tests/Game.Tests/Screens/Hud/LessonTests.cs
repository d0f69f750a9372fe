namespace Tumbleway.Game.Tests;

/// <summary>What a run teaches: how one steers, and what its buttons are for.</summary>
public class LessonTests : HudTest
{
    [Theory]
    [InlineData(Gesture.Left, "key Left")]
    [InlineData(Gesture.Up, "swipe Up")]
    public void AHintWaitsForItsGestureAndSurvivesAPause(Gesture gesture, string answer)
    {
        StartRun(asNewPlayer: true);
        var lessons = UIManager.instance.GetPanel(PanelNames.TutorialPanel)!.Require<TutorialUI>();
        TutorialManager.instance!.ShowTutorial(gesture, null);
        Play("key Escape; until GamePausePanel; key Escape; wait 1");
        Assert.Equal($"{gesture}", lessons.cur?.Name);

        Play(answer + "; wait 0.2");
        Assert.Null(lessons.cur);
    }

    [Fact]
    public void ATapOnTheLessonsArrowShowsTheDragAndTheHeroWaitsForIt()
    {
        StartRun(asNewPlayer: true);
        var lessons = UIManager.instance.GetPanel(PanelNames.TutorialPanel)!.Require<TutorialUI>();
        TutorialManager.instance!.ShowTutorial(Gesture.Right, null);
        Play("wait 0.5; tap 565 890; wait 0.2");
        var hint = lessons.rightPanel;
        Assert.Equal((hint, "LessonDrag"), (lessons.cur, hint.Require<LateHint>().Words.Text));
        Assert.True(hint.Child("Light")!.LocalScale.X > 1);

        Play("swipe Right; wait 0.2");
        Assert.Null(lessons.cur);
    }

    [Fact]
    public void WhoOnlyTapsOnTheRoadIsShownTheDragUntilTheyHaveDragged()
    {
        StartEmptyRun();
        const string taps = "tap 500 700; wait 0.4; tap 500 700; wait 0.4; tap 500 700; wait 0.2";
        Play(taps + "; tap 500 700; wait 0.2");
        Assert.Equal(Lessons().rightPanel, Lessons().cur);
        Assert.Equal(1, Lessons().rightPanel.Child("Light")!.LocalScale.X);

        Play("wait 4;" + taps);
        Assert.Null(Lessons().cur);

        Gameplay.EndGame();
        LTUIInterface.instance.GotoMenuScene(MenuTarget.HubAfterPause);
        RunUntil(() => UIMain.instance is { IsLive: true });
        UIManager.instance.HidePanel(UIMain.c_name);
        StartEmptyRun();
        Play(taps);
        Assert.NotNull(Lessons().cur);

        Play("swipe Left; wait 0.5;" + taps);
        Assert.Null(Lessons().cur);

        static TutorialUI Lessons() => UIManager.instance.GetPanel(PanelNames.TutorialPanel)!.Require<TutorialUI>();
    }

    [Theory]
    [InlineData("press Sweep", 0)]
    [InlineData("press Press", 0)]
    [InlineData("wait 1.6; key Left", 1)]
    public void ThePropLessonHoldsTheRunUntilItsGiftIsUsedOrOneSteers(string answer, int giftsLeft)
    {
        StartEmptyRun();
        Hold((int)TypeProp.Clear, 0);
        Overlay.m_propUI.ShowGuid();
        Assert.Equal((true, false), (Readiness.Hears(Key.Digit4), Readiness.Hears(Key.Left)));
        Assert.Equal(0, MetresInASecond());

        Play(answer + "; wait 0.1");
        Assert.Equal(
            (giftsLeft, false), (ItemManager.instance.GetItem((int)TypeProp.Clear).Count, Overlay.m_propUI.m_guid!.isGuiding()));
        RunUntil(() => Master.IsGameRun, limit: 5);
    }

    [Fact]
    public void AFullRingBecomesAButtonAlsoRightAfterALesson()
    {
        StartEmptyRun();
        Unfolding.Step = 0;
        Overlay.m_propUI.ShowGuid();
        DataController.instance.curCollectEnergyNum = Overlay.Energy.MaxCollectEnergy;
        Play("wait 1.6; key Left; wait 0.5; press Boost; wait 0.1");
        Assert.Equal(0, DataController.instance.curCollectEnergyNum);
    }

    [Theory]
    [InlineData("key Digit1", true)]
    [InlineData("wait 0.1; tap KEY", true)]
    [InlineData("press Shield", true)]
    [InlineData("wait 1.6; tap 360 690", false)]
    [InlineData("wait 1.6; key Left", false)]
    [InlineData("key Escape", false)]
    [InlineData("wait 10", false)]
    public void WhoPlaysByKeysIsShownThoseOfANewButtonAndTriesItForNothing(string answer, bool isUsed)
    {
        StartEmptyRun();
        Hold((int)TypeProp.Shield, 2);
        KeyboardControl.IsInUse = true;
        var shield = Overlay.m_propUI.m_listButton.Find(static button => button.m_itemID == (int)TypeProp.Shield)!;
        var debut = shield.Owner.Require<Debut>();
        debut.NoteLesson();
        Assert.True(Overlay.Debuts.Keys.TryTeach(debut));
        Assert.Equal(("1", 0), (Overlay.Debuts.Keys.KeyName.Text, MetresInASecond()));

        var key = Canvas.ToScreen(Overlay.Debuts.Keys.KeyName.Layout.CanvasBounds.Centre);
        Play(answer.Replace("KEY", $"{key.X:0} {key.Y:0}") + "; wait 0.3");
        Assert.Equal((2, isUsed, false, true), (shield.m_item.Count, shield.m_time > 0, Overlay.Debuts.Keys.IsShown, Master.IsGameRun));
        Assert.Equal(answer.EndsWith("Left", StringComparison.Ordinal) ? -1 : 0, Hero.character.trackId);

        // In a later run there is another lesson for who hasn't used it.
        Unfolding.Step = 0;
        shield.Owner.Active = false;
        shield.Owner.Active = true;
        Assert.Equal(isUsed, debut.IsOver);
    }

    [Fact]
    public void ARaceStopsForTheKeyOfTheSprintAndForNoOther()
    {
        OpenMainScene();
        Hold((int)TypeProp.Shield, 2);
        StartRace();
        Unfolding.Step = 0;
        KeyboardControl.IsInUse = true;
        Play("wait 10");
        Assert.False(Overlay.Debuts.Keys.IsShown);

        DataController.instance.curCollectEnergyNum = Overlay.Energy.MaxCollectEnergy;
        RunUntil(() => Overlay.Debuts.Keys.IsShown, limit: 5);
        Assert.Equal("E", Overlay.Debuts.Keys.KeyName.Text);
        Play("key E; wait 0.1");
        Assert.Equal((true, 0), (Master.IsGameRun, DataController.instance.curCollectEnergyNum));

        // Who had eyes for the key only isn't hit by what stands behind it.
        Assert.True(Hero.character.healthy.isInvincible);
    }
}
