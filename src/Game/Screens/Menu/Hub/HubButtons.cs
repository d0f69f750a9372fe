namespace Tumbleway.Game;

/// <summary>The hub's own buttons. Those that lead to other screens are doors: see <see cref="HubDoor"/>.</summary>
public sealed class HubButtons : Component
{
    public UIMain Hub = null!;
    public HubDoors Doors = null!;
    public SceneObject setupPanel = null!;
    public Toggle MusicSwitch = null!;
    public SceneObject MuteMusicFlag = null!;

    public SceneObject Record = null!;
    public Label RecordScore = null!;

    /// <summary>Marks the leaderboard while a prize waits there.</summary>
    public SceneObject RankPoint = null!;

    /// <summary>The first can't be pressed: the way to the shop waits as its door does.</summary>
    public SceneObject Purse = null!;
    public SceneObject ShopPurse = null!;

    /// <summary>Lies over the gift beside the hero.</summary>
    public SceneObject VideoBox = null!;

    /// <summary>The settings or the doors of a place lie over the hub.</summary>
    public bool IsCovered => setupPanel.Active || Doors.HasOpenTray;

    public void OnClickMusic()
    {
        MusicManager.instance.Toogle();
        Redraw();
    }

    /// <summary>Leaves the hero to the view that the tasks have of the scene.</summary>
    public void OnClickTask()
    {
        GameHelper.HidePanelPoor(UIMain.c_name);
        UIMain.Gameplay?.ShowSelectScene(true, CameraType.Ready);
    }

    public void OnClickShowSetUI()
    {
        setupPanel.Active = !setupPanel.Active;
        Hub.Guide.HideUiPointer();
        UIManager.instance.Tips.EndNews();
    }

    public void OnClickVideoBox()
    {
        SelectSceneControl.instance?.OnPointDownVideoBox();
        VideoBoxOffer.Show();
    }

    public void OnClickStore() => StoreUI.Show();

    public void OnclickUIRank() => UIRank.Show(false, true);

    public void ShowHelp() => UIHelp.Show();

    /// <summary>
    /// The back key: closes what is open over the hub, or else leads to the title, or out of the game before that is known.
    /// </summary>
    public void OnClose()
    {
        if (IsCovered)
        {
            CloseSheets();
            Hub.Guide.OnRefreshTutorial();
        }
        else if (Doors.At(HubPlace.Title) is { } title)
        {
            title.Owner.Require<Button>().Press();
        }
        else
        {
            ExitUI.Show();
        }
    }

    public void Redraw()
    {
        var best = DataController.instance.HighBestScore;
        MuteMusicFlag.Active = !MusicManager.isMusic;
        MusicSwitch.SetQuietly(MusicManager.isMusic);
        Record.Active = best > 0;
        RecordScore.SetNumber(best);
        ShopPurse.Active = UIMain.IsPastFirstLesson && Unfolding.Has("Store");
        Purse.Active = !ShopPurse.Active;
        VideoBox.Active = UIMain.IsPastFirstLesson && UniversalVideoManager.isAdsOpen(0);
        SelectSceneControl.instance?.VideoBoxAnim?.Owner.Active = VideoBox.Active;
        Doors.Redraw();
        RankPoint.Active = RankPrizes.IsDue;
    }

    /// <summary>A tray stays open behind the screen that it led to: back leads to where the player came from.</summary>
    protected override void Deactivated() => setupPanel.Active = false;

    public void CloseSheets()
    {
        setupPanel.Active = false;
        Doors.CloseTrays();
    }
}
