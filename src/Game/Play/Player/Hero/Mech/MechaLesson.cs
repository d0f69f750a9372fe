namespace Tumbleway.Game;

/// <summary>The first ride teaches both swipes: up to stand, down to drive. Who does neither sees the mech do it by itself.</summary>
internal sealed class MechaLesson(PlayerControl hero, MechaRide ride)
{
    /// <summary>Seconds until the next gesture is asked for, and until the mech changes without it.</summary>
    private const float PauseSeconds = 1;
    private const float PatienceSeconds = 2;

    private const int MechButton = 2;

    /// <summary>Both swipes have been shown.</summary>
    private const int Taught = 2;

    private float untilPrompt;
    private float patience;

    public void Start() => (untilPrompt, patience) = (PauseSeconds, PatienceSeconds);

    public void Forget() => (untilPrompt, patience) = (0, 0);

    /// <summary>The hero has taken the seat.</summary>
    public void Begin()
    {
        if (hero.isMechaSkillTutorial)
        {
            (untilPrompt, patience) = (0, PatienceSeconds);
            Prompt(Gesture.Up);
        }
    }

    public void Step()
    {
        if (!hero.isMechaSkillTutorial)
        {
            return;
        }
        if (untilPrompt > 0)
        {
            if ((untilPrompt -= Clock.Delta) <= 0 && hero.mechaSkillTutorialState == 1)
            {
                Prompt(Gesture.Down);
            }
        }
        else if (patience > 0 && (patience -= Clock.Delta) <= 0)
        {
            ride.Fold(toCar: hero.mechaSkillTutorialState == 1);
            Changed(ride.IsCar);
        }
    }

    public void Changed(bool isCar)
    {
        if (!hero.isMechaSkillTutorial || hero.mechaSkillTutorialState != (isCar ? 1 : 0))
        {
            return;
        }
        TutorialManager.instance?.hideCurTutorialTip();
        hero.mechaSkillTutorialState++;
        if (isCar)
        {
            Forget();
        }
        else
        {
            Start();
        }
    }

    /// <summary>The mech drives on meanwhile, and the hero keeps the speed to run on with.</summary>
    private void Prompt(Gesture gesture)
    {
        var cruise = hero.currentSpeed;
        TutorialManager.instance?.ShowTutorial(gesture, null);
        hero.currentSpeed = cruise;
    }

    /// <summary>If a set piece or anything else has cut it short, another run gives it again.</summary>
    public void End()
    {
        if (!hero.isMechaSkillTutorial)
        {
            return;
        }
        hero.isMechaSkillTutorial = false;
        TutorialManager.instance?.hideCurTutorialTip();
        if (hero.mechaSkillTutorialState < Taught)
        {
            TutorialManager.instance?.IsMechaTutorial = true;
        }
        else if (!MechManage.s_FreeMech)
        {
            GameRunUI.instance.OrNull()?.m_skillUI?.ShowPushFlyIcon(MechButton);
        }
    }
}
