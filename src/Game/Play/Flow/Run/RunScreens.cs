namespace Tumbleway.Game;

/// <summary>Opens the panels with which a run begins. A scene without the panel manager has none.</summary>
public static class RunScreens
{
    /// <summary>What the slot of the level holds in the level scene's endless run.</summary>
    private const int EndlessLevel = -1;

    /// <summary>Seconds after which nobody seems to be reading a line any more.</summary>
    private const float ReadingSeconds = 60;

    public static void Show(GameControl control)
    {
        if (!GameHelper.isFromLoading)
        {
            return;
        }
        UIManager.instance.HidePanel(PanelNames.SkipCGPanel);
        if (control.tutorialManager is { isTutorial: true } or { IsMechaTutorial: true })
        {
            ShowTutorialPanel();
        }

        var level = GameDataManager.getVali(G_DataType.Game_Level);
        if (control.isLevelMode && level > EndlessLevel && control.tutorialManager is not { isTutorial: true })
        {
            control.StartRoutine(TellStory(level));
        }
        else
        {
            GameRunUI.Show();
        }
        ShowSkillButtons();
        if (LevelModelManager.Instance is { type: LevelType.BuffPropMatch })
        {
            LTUIInterface.instance?.HidePropInGameRun();
        }
        LTUIInterface.instance?.UsePrivilege();
    }

    /// <summary>The hero waits while the level tells its story, if it has one; then comes the overlay.</summary>
    public static IEnumerator<Wait> TellStory(int level)
    {
        if (!SpeakSystem.instance.isVisit(level))
        {
            Master.SaveAndPause();
            yield return Wait.For(Tell(level));
            Master.Restore();
        }
        GameRunUI.Show();
    }

    /// <summary>
    /// A speech for which the run waits. If nobody turns its lines it goes, and whoever comes back finds the run paused.
    /// </summary>
    public static IEnumerator<Wait> Tell(int speech)
    {
        var isTold = false;
        UISpeak.Show(speech, _ => isTold = true);
        yield return Wait.Until(() => isTold || UISpeak.instance.OrNull() is not { IsLive: true, SecondsOfLine: < ReadingSeconds });
        if (!isTold)
        {
            UISpeak.Hide();
            RunPause.IsPlayerMissing = true;
        }
    }

    public static void ShowTutorialPanel()
    {
        if (GameHelper.isFromLoading && Template.Load("UI/" + PanelNames.TutorialPanel) is not null)
        {
            UIManager.instance.ShowPanel(PanelNames.TutorialPanel, 0);
        }
    }

    /// <summary>
    /// A skill's button appears once its tutorial is done. Mission levels show those that can be used, and offer none for sale.
    /// </summary>
    public static void ShowSkillButtons()
    {
        if (GameRunUI.instance?.m_skillUI is { } skills && TutorialManager.instance is { } tutorial)
        {
            skills.ShowSkillButtonFly(tutorial.HasFlightSkill && !tutorial.IsFlyTutorial);
            var isOffered = GameControl.instance is not { isLevelMode: true } && !tutorial.IsMechaTutorial;
            skills.ShowSkillButtonMech(tutorial.HasMechs && (MechManage.s_FreeMech || isOffered));
        }
    }
}
