namespace Tumbleway.Game;

/// <summary>
/// The hub's side buttons and their red points. A new screen adds its button to the ring in the template, and its operation here.
/// </summary>
public sealed class HubButtons : Component
{
    public UIMain Hub = null!;
    public ButtonRing Ring = null!;
    public SceneObject setupPanel = null!;
    public Toggle MusicSwitch = null!;
    public SceneObject MuteMusicFlag = null!;

    /// <summary>Shown while the player can afford to upgrade a power-up of the shown hero.</summary>
    public SceneObject UpgradePoint = null!;

    public SceneObject Record = null!;
    public Label RecordScore = null!;

    public void OnClickRoleChange()
    {
        if (UIMain.IsPastFirstLesson)
        {
            HubGuide.TutorialState = HubGuide.UpgradesFound;
            UIRoleUpgrade.Show(null, Hub.Carousel.m_roleIndex);
            UIMain.Hide();
        }
    }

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

    public void OnClickShowSetUI() => setupPanel.Active = !setupPanel.Active;

    public void ShowHelp() => UIHelp.Show();

    /// <summary>The way to the title, which opens at the end of the camera's move.</summary>
    public void OnClickBack()
    {
        UIMain.Hide();
        UIMain.Gameplay?.BackToCoverUI();
    }

    /// <summary>The back key: out of the settings, else to the title, which a new player finds after the first lesson.</summary>
    public void OnClose()
    {
        if (setupPanel.Active)
        {
            setupPanel.Active = false;
        }
        else if (UIMain.IsPastFirstLesson)
        {
            OnClickBack();
        }
    }

    public void Redraw()
    {
        var (role, best) = (Hub.Carousel.m_roleAttr, DataController.instance.HighBestScore);
        MuteMusicFlag.Active = !MusicManager.isMusic;
        MusicSwitch.SetQuietly(MusicManager.isMusic);
        UpgradePoint.Active = role.isGet() && UIPropertyRole.Kinds.Any(
            kind => GameHelper.isUpgradeDontPay(RoleManager.instance.GetRolePropAttrByRoleId(role.itemID, kind)));
        Record.Active = best > 0;
        RecordScore.SetNumber(best);
        Ring.Arrange();
    }

    protected override void Deactivated() => setupPanel.Active = false;
}
