namespace Tumbleway.Game;

/// <summary>A line of news over the activities. It tells of the night fair, and of no winners, as there are none but the player.</summary>
public sealed class UIBroadCast : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UIBroadCast";

    public Label m_textTips = null!;
    public SceneObject m_animatorTips = null!;

    /// <summary>Seconds between two messages.</summary>
    public float m_FMinTime = 4;
    public float m_FMaxTime = 9;

    private static UIBroadCast? instance;

    public List<BigWheelBroadCastConfig> m_listBroadConfig { get; private set; } = [];

    /// <summary>Whose news are shown.</summary>
    public int typeID { get; private set; }

    public static void Show(int id) => GameHelper.ShowPanelPoor<UIBroadCast>(c_name).init(id);

    public static void Hide() => GameHelper.HidePanelPoor(c_name);

    public static void setToTop() => instance.OrNull()?.Owner.SiblingIndex = int.MaxValue;

    public void init(int id)
    {
        typeID = id;
        m_listBroadConfig = UIBigWheelManager.instance.bwBroadCastConfigList.FindAll(line => line.competition_version == id);
        m_animatorTips.Active = false;
        this.RestartRoutine(RefreshBroadCast());
    }

    void IPreviewed.Preview() => init(-1);

    protected override void Created()
    {
        base.Created();
        instance = this;
    }

    private IEnumerator<Wait> RefreshBroadCast()
    {
        while (true)
        {
            yield return Wait.Seconds(Chance.Range(m_FMinTime, m_FMaxTime));
            m_animatorTips.Active = m_listBroadConfig.Count > 0;
            m_textTips.Text = m_listBroadConfig.Count > 0 ? Chance.Pick(m_listBroadConfig).desc : "";
        }
    }
}
