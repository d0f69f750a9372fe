/*
 * Runs the menu of activities and the changing pictures on it. Show brings up the line of news and
 * then the menu, and starts the routine that draws a picture at random every m_FDuration seconds.
 * A level event restarts that routine while the menu is active. Leaving goes through close, which
 * clears the screen before the hub or a game takes over, while the fish, shoot and run buttons
 * open an introduction and leave the menu up.
 */
namespace Tumbleway.Game;

/// <summary>The menu of special activities, whose pictures take turns. Nothing leads to it.</summary>
public sealed class UIActivity : Panel<UIActivity>, IPreviewed
{
    public const string c_name = "UIActivity";

    /// <summary>Shown only while it is their turn.</summary>
    public List<SceneObject> m_listObjectAniamtionHide = [];

    /// <summary>Always shown. They move while it is their turn.</summary>
    public List<SceneObject> m_listObjectAnimationNotHide = [];

    /// <summary>Seconds for each.</summary>
    public float m_FDuration = 3;

    public static void Show()
    {
        UIBroadCast.Show(id: -1);
        GameHelper.ShowPanelPoor<UIActivity>(c_name).RefreshAnimation();
        // The menu has to be up by now, or it could still land in front of the news.
        UIBroadCast.setToTop();
    }

    public void RefreshAnimation() => this.RestartRoutine(TakeTurns());

    /// <summary>Leads back to the hub.</summary>
    public void OnClose() => close(UIMain.ShowAgain, isStopBroadCast: true);

    public void close(CallBack_Void? callback, bool isStopBroadCast)
    {
        if (isStopBroadCast)
        {
            UIBroadCast.Hide();
        }
        // Hiding comes before the callback, so the hub or the game starts with this menu already
        // gone.
        GameHelper.HidePanelPoor(c_name);
        callback?.Invoke();
    }

    /// <summary>A run for the fishing, once there is one.</summary>
    public void callback_startGame() => close(StartFishing, isStopBroadCast: true);

    /// <summary>A mission level as an activity.</summary>
    /// <param name="gm">The way of playing it.</param>
    public void callback_startNormal(int level, GameModel gm) => close(() => StartLevel(level, gm), isStopBroadCast: true);

    public void OnClickRolePackage() => UIPackageBasic.Show(OfferPanel.UIPackageRole);

    /// <summary>
    /// With null for the callback the introduction hides its start button, so from here it only
    /// informs.
    /// </summary>
    public void OnClickFish() => UIActivityIntroduction.Show(TypeActivity.Fish, null);

    public void OnClickShoot() => UIActivityIntroduction.Show(TypeActivity.Shoot, null);

    public void OnClickRun() => UIActivityIntroduction.Show(TypeActivity.Run, null);

    void IPreviewed.Preview() => RefreshAnimation();

    protected override void Activated() => GameHelper.addListenerLevel(OnItemUpgradeEvent);

    protected override void Deactivated() => GameHelper.removeListenerLevel(OnItemUpgradeEvent);

    private static void StartFishing()
    {
        GameDataManager.setVal(G_DataType.Game_Level, LTUIInterface.EndlessLevel);
        ModelLevelManager.instance.CurLevelID = LTUIInterface.EndlessLevel;
        DataController.instance.SaveGameData();
        ModelLevelUIController.ModelLevelImpl.EndEndless();
    }

    private static void StartLevel(int level, GameModel gm)
    {
        FishManager.instance.clearFishData();
        // The stored level becomes EndlessLevel, while the level manager below gets the level that
        // is played.
        GameDataManager.setVal(G_DataType.Game_Level, LTUIInterface.EndlessLevel);
        ModelLevelManager.instance.CurLevelID = level;
        GameDataManager.SetGameMode((int)gm);
        ModelLevelUIController.ModelLevelImpl.EnterModelLevel();
    }

    private void OnItemUpgradeEvent(int id) => RefreshAnimation();

    private IEnumerator<Wait> TakeTurns()
    {
        // Joined once per run, so a picture added later counts only after RefreshAnimation. With
        // both lists empty the routine ends at once.
        List<SceneObject> all = [.. m_listObjectAniamtionHide, .. m_listObjectAnimationNotHide];
        while (all.Count > 0)
        {
            var next = Chance.Pick(all);
            m_listObjectAniamtionHide.ForEach(picture => picture.Active = picture == next);
            // This rewinds the new pick too, so it must come before the restart.
            m_listObjectAnimationNotHide.ForEach(TweenPlayer.RewindAll);
            TweenPlayer.RestartAll(next);
            yield return Wait.Seconds(m_FDuration);
        }
    }
}
