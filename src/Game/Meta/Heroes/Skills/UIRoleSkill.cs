namespace Tumbleway.Game;

/// <summary>Shows how a hero flies, lends the skill for one run, and sells it.</summary>
public sealed class UIRoleSkill : SkillPanel
{
    public const string c_name = "UIRoleSkill";

    private const string OpenTimesKey = "OpenSkillTimes";
    private const int Depth = 1000;

    /// <summary>From then on the trial is only offered now and then, until the player thinks of buying.</summary>
    private const int OpeningsWithTrial = 5;
    private const float LaterTrialProbability = 0.5f;

    /// <summary>One of the small videos that share a day's limit.</summary>
    private const int TrialPosition = 0;

    /// <summary>Lends the skill for a video.</summary>
    public Button commonTryUseBtn = null!;

    /// <summary>Marks a skill that is there to be tried.</summary>
    public SceneObject cornerFlag = null!;

    private RoleAttr role = null!;
    private SkillV2 skill = null!;
    private bool hasTrial;

    public static UIRoleSkill? instance { get; private set; }

    public override IPayData Offered => skill;

    /// <param name="callback">Called once, when the panel closes.</param>
    public static void Show(RoleAttr role, int skillId, CallBack_Void? callback)
    {
        PlayerUtils.Save(OpenTimesKey, PlayerUtils.GetInt(OpenTimesKey) + 1);
        GameHelper.ShowPanelPoor<UIRoleSkill>(c_name, Depth).init(role, skillId, callback);
    }

    public void init(RoleAttr shownRole, int skillId, CallBack_Void? callback)
    {
        (role, skill) = (shownRole, SkillConfigManager.getSkill(skillId)!);
        hasTrial = PlayerUtils.GetInt(OpenTimesKey) <= OpeningsWithTrial || Chance.Happens(LaterTrialProbability);
        Board.Stage.InitRole(role.itemID);
        MusicManager.instance?.PlayRoleSKill(role.showIndex - 1);
        Open(callback);
    }

    public override void Refresh()
    {
        base.Refresh();
        (Board.Name.Text, Board.About.Text) = (role.TitleOf(skill.Iitem.name), skill.Iitem.description);
        Board.Bearer.Text = role.Iitem.NameIn(GameHelper.getRebornCount(role));
        var (level, canGrow) = (GameHelper.getLevel(skill), skill.isGet() && !GameHelper.isMaxLevel(skill));
        Board.Benefits.More = FactsAt;
        Board.Benefits.init(skill, level, canGrow ? level + 1 : UIProperty.NoComparison);
        var canRun = role.isGet() || role.itemID == RoleManager.instance.curFreeRoleID;
        cornerFlag.Active = commonTryUseBtn.Owner.Active = hasTrial && canRun && !skill.isGet() && !skill.isTryUse;
        commonTryUseBtn.OfferVideo(UniversalVideoManager.isAdsOpen(TrialPosition), "KeyTryUse");
    }

    public override void OnClickBuy()
    {
        if (!skill.isGet())
        {
            PlayerUtils.Save(OpenTimesKey, 0);
        }
        else if (GameHelper.isMaxLevel(skill))
        {
            GameHelper.ShowRefusal("已满级");
        }
        base.OnClickBuy();
    }

    public void OnClickVideoBtn() => UniversalVideoManager.PlayVideo(TrialPosition, 0, 0, watched =>
    {
        skill.isTryUse = watched;
        if (watched)
        {
            OnClose();
            GameHelper.Celebrate(GameHelper.Format("SkillTrialBegins", skill.Iitem.LocalName()), "wings");
        }
    });

    protected override void ShowExample()
    {
        var first = RoleManager.instance.getRoleAttrsByIndex(1)!;
        init(first, first.skillID, null);
    }

    protected override void Created()
    {
        base.Created();
        (instance, commonTryUseBtn.Owner.SiblingIndex) = (this, 0);
    }

    private IEnumerable<Benefit> FactsAt(int level) =>
    [
        new("wings", skill.isGet() ? "KeyContinueTime" : "KeyCurContinueTime", GameHelper.Format("UpgradeSeconds", skill.getDurationByLevel(level))),
        new("clock", skill.isGet() ? "KeyCdTime" : "KeycurCdTime", GameHelper.Format("UpgradeSeconds", skill.getCDTimeByLevel(level))),
    ];
}
