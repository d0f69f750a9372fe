namespace Tumbleway.Game;

/// <summary>The menu of special activities, whose pictures take turns. Nothing leads to it so far.</summary>
public sealed class UIActivity : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UIActivity";

    /// <summary>One of them at a time is shown.</summary>
    public List<SceneObject> m_listObjectAniamtionHide = [];

    /// <summary>Seconds for each.</summary>
    public float m_FDuration = 3;

    public static UIActivity? instance { get; private set; }

    public static void Show()
    {
        UIBroadCast.Show(id: -1);
        GameHelper.ShowPanelPoor<UIActivity>(c_name).RefreshAnimation();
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
        GameHelper.HidePanelPoor(c_name);
        callback?.Invoke();
    }

    public void OnClickFish() => UIActivityIntroduction.Show(TypeActivity.Fish, null);

    public void OnClickShoot() => UIActivityIntroduction.Show(TypeActivity.Shoot, null);

    public void OnClickRun() => UIActivityIntroduction.Show(TypeActivity.Run, null);

    void IPreviewed.Preview() => RefreshAnimation();

    protected override void Created()
    {
        base.Created();
        instance = this;
    }

    protected override void Activated() => GameHelper.addListenerLevel(OnItemUpgradeEvent);

    protected override void Deactivated() => GameHelper.removeListenerLevel(OnItemUpgradeEvent);

    private void OnItemUpgradeEvent(int id) => RefreshAnimation();

    private IEnumerator<Wait> TakeTurns()
    {
        while (m_listObjectAniamtionHide.Count > 0)
        {
            var next = Chance.Pick(m_listObjectAniamtionHide);
            m_listObjectAniamtionHide.ForEach(picture => picture.Active = picture == next);
            yield return Wait.Seconds(m_FDuration);
        }
    }
}
