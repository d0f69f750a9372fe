namespace Tumbleway.Game;

/// <summary>What the hub's start buttons do: check the hero, count the run, close the hub and hand over to the road.</summary>
public sealed class RunStart : Component
{
    private const string RevivesUsedKey = "Resurrection";
    private const float RaceFlashSeconds = 0.5f;
    private const int FirstLesson = 1;

    /// <summary>No screen lies deeper over the hub.</summary>
    private const int MostScreens = 6;

    /// <summary>A screen may close behind a wipe or a flash.</summary>
    private const float SecondsToClose = 2;

    public UIMain Hub = null!;
    public HeroSale Sale = null!;

    /// <summary>The player is on the way through the hub to the road: nothing is offered there.</summary>
    public static bool IsLeaving { get; private set; }

    private static DataController Profile => DataController.instance;

    /// <summary>Starts an endless run.</summary>
    public void OnClickStartGame()
    {
        if (Veil.ShownCount > 0)
        {
            // A key and the mouse can press in the same step, and the other one has just opened a panel over the hub.
            return;
        }

        GameDataManager.SetGameMode((int)GameModel.Adventure);
        if (UIMain.IsPastFirstLesson)
        {
            Profile.SelectStartButtonClickTimes++;
            Profile.SceondChangeRoleButtonClick = true;
            Sale.checkRoleAvailable(EnterGame);
        }
        else
        {
            Profile.SelectFirstStartButtonClickTimes++;
            Profile.FirstChangeRoleButtonClick = true;
            Sale.checkRoleAvailable(SimpleStartGame);
        }

        NotePress(Hub.Carousel.m_roleAttr.itemID);
    }

    /// <summary>Leads to an endless run by way of the shown hero's mech.</summary>
    public void StartGame()
    {
        Sale.TurnToOwnHero();
        Sale.checkRoleAvailable(() =>
        {
            if (MechManage.instance.RideOf(Hub.Carousel.m_roleAttr) is not { } mech)
            {
                // A table without its line leaves nothing to make ready.
                EnterGame();
                return;
            }
            MusicManager.StopUI();
            GameHelper.HidePanelPoor(UIMain.c_name);
            UIReady.Show(mech, () =>
            {
                // Pets and wings may have been chosen, bought or grown on the way.
                Hub.Carousel.SaveRoleUIData();
                NotePress(Hub.Carousel.m_roleAttr.itemID);
                SetOff();
            });
            PackagePushManage.Show(TypePos.HubToReady);
        });
    }

    public void OnclickStartPKRun()
    {
        if (UIMain.Gameplay?.isTutorial(FirstLesson) == true)
        {
            GameHelper.ShowRefusal("Key97");
            return;
        }
        Sale.TurnToOwnHero();
        Sale.checkRoleAvailable(() =>
        {
            UIMain.Gameplay?.PrepareRace();
            WhiteScreenUI.Show(StartPKGame, RaceFlashSeconds, isThere: static () => PKRunStartPanel.IsShown);
        });
    }

    /// <summary>
    /// From any screen of the menus: walks back as the back key does, to the line-up from which one came or to the hub, and sets off with a hero
    /// who may run.
    /// </summary>
    public static void LeaveForTheRoad() => UIManager.instance.StartRoutine(WalkBackAndSetOff());

    /// <summary>For the goal to press "Start" as a certain hero, whatever game that starts.</summary>
    internal static void NotePress(int heroID) => Profile.AchievementMgr?.UpdateAchieve(AchievementType.ControlJump, heroID, 1);

    /// <summary>For whoever starts an endless run.</summary>
    internal static void CountRun()
    {
        using var together = Settings.Together();
        Unfolding.Step++;
        Profile.TotalEnterGameTimes++;
        ProfileValues.s_enterGameCount++;
        Profile.todayEnterGameTimes++;
        Profile.todayEntertimesCondi++;
        Profile.CurTaskEnterTimes++;
        Profile.LevelId = 1;
    }

    private static IEnumerator<Wait> WalkBackAndSetOff()
    {
        IsLeaving = true;
        for (var screen = 0; screen < MostScreens && UIManager.instance.GetTopPanel() is { } top && top.TemplateName != UIMain.c_name; screen++)
        {
            if (top.Get<ILineUp>() is { CanSetOff: true } lineUp)
            {
                IsLeaving = false;
                lineUp.OnClickStartGame();
                yield break;
            }
            top.Send("OnClose");
            yield return Wait.Step;
            yield return Wait.Until(() => UIManager.instance.GetTopPanel() != top, SecondsToClose);
        }
        IsLeaving = false;
        for (var sheet = 0; UIMain.instance.OrNull() is { IsLive: true, Buttons.IsCovered: true } hub && sheet < MostScreens; sheet++)
        {
            hub.Buttons.OnClose();
        }
        yield return Wait.Until(static () => Veil.ShownCount == 0);
        if (UIMain.instance.OrNull() is { IsLive: true } open && UIManager.instance.GetTopPanel() == open.Owner)
        {
            open.Sale.TurnToOwnHero();
            open.Owner.Require<RunStart>().OnClickStartGame();
        }
    }

    private static void EnterGame()
    {
        SimpleStartGame();
        Profile.TaskPanelStartButtonClickTime++;
    }

    private static void SimpleStartGame()
    {
        CountRun();
        SetOff();
    }

    private static void SetOff()
    {
        GameDataManager.SetGameMode((int)GameModel.Adventure);
        LeaveHub();
        MusicManager.instance.PlayAudioNew("MainUIStartBtn");
        UIMain.Gameplay?.StartLoadGame();
        UIMain.Gameplay?.InitEndless();
    }

    private static void StartPKGame()
    {
        GameDataManager.SetGameMode((int)GameModel.Race);
        LeaveHub();
        UIMain.Gameplay?.RemoveAllGround();
        UIMain.Gameplay?.StartLoadGame();
        UIMain.Gameplay?.InitPKRun();
    }

    /// <summary>Also forgets what the last run used up.</summary>
    private static void LeaveHub()
    {
        UIMain.instance.OrNull()?.Guide.NoteGiftsSeen();
        GameHelper.HidePanelPoor(UIMain.c_name);
        MusicManager.StopUI();
        Settings.Remove(RevivesUsedKey);
        RoleManager.instance.ResetRelayDefault();
        GameRunUI.s_isRunFirst = true;
        ModelLevelManager.instance.CurLevelID = 0;
        GameDataManager.setVal(G_DataType.Game_Level, GameDataManager.NoLevel);
        DataController.isFromGame = true;
    }
}
