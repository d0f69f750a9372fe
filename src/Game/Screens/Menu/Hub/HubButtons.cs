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

    /// <summary>The back key: the hub itself has nothing to go back to.</summary>
    public void OnClose() => setupPanel.Active = false;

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

    protected override void Deactivated() => OnClose();
}
