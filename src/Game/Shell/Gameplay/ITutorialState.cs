namespace Tumbleway.Game;

/// <summary>Which lessons the player still has before them.</summary>
public interface ITutorialState
{
    /// <param name="tutorialStep">1 asks for the first run's lesson, 2 and -1 also for the mech's, 3 also for the flight's.</param>
    bool isTutorial(int tutorialStep);

    bool isInTurial();
    bool GetIsAllToturialFinish();

    /// <summary>True while the flying lesson is still to come.</summary>
    bool isEndFlyTurial();

    /// <summary>True while the mech lesson is still to come.</summary>
    bool isEndmechaToturial();

    bool IsTutorSlideGame();
    bool IsTutorSlideUI();
    bool IsNeedTutorSlideUI();
    void EndTutorSlideUI();
}
