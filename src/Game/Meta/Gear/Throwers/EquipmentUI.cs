namespace Tumbleway.Game;

/// <summary>
/// The screen on which throwers are bought, strengthened and grown into their second form. Until then the second form lies beside the first.
/// </summary>
public sealed class EquipmentUI : CollectionScreen
{
    public const string Name = "EquipmentUI";

    private const float PreviewProbability = 0.5f;

    /// <summary>The buttons of the two forms' tricks.</summary>
    public Button Skill = null!;

    public Button SkillEvolution = null!;

    /// <summary>Changes between the two forms, as long as the second can be had at once.</summary>
    public SceneObject Swap = null!;

    private bool m_isPreview;

    public static EquipmentUI? instance { get; private set; }

    public EquipmentConfig m_equipmentConfig => (EquipmentConfig)Shown;

    protected override IReadOnlyList<IPayData> Pages => EquipmentManage.instance.IData;

    protected override string Showcase => ModelFamily.Equipment;

    /// <summary>While the second form is looked at, the one button leads straight to it.</summary>
    protected override Growth Growth => IsPreview ? base.Growth with { Next = base.Growth.Quick, Quick = null } : base.Growth;

    protected override int NextLevel => IsPreview ? GameHelper.getRebornLevel(Shown) + 1 : base.NextLevel;

    private bool IsPreview => m_isPreview && CanPreview;

    private bool CanPreview => base.Growth.State == GrowthState.Growing && !GameHelper.isRebornMax(Shown);

    /// <param name="callback">Called once, when the screen closes; without one it leads to the thrower's hero in the hub.</param>
    public static void Show(CallBack_Void? callback, EquipmentConfig? thrower)
    {
        UIModelShow.ShowBackground(ModelFamily.Equipment, null);
        var screen = GameHelper.ShowPanelPoor<EquipmentUI>(Name);
        screen.Open(thrower, callback ?? screen.ShowHero);
        screen.OnClickPreview(Chance.Happens(PreviewProbability));
    }

    public void OnClickSwap() => OnClickPreview(!m_isPreview);

    /// <summary>Looks at the second form and what it would bring, or back at the first.</summary>
    public void OnClickPreview(bool isPreview)
    {
        if (isPreview != m_isPreview && CanPreview)
        {
            m_isPreview = isPreview;
            ShowModel();
            Redraw();
        }
    }

    public void OnClickSkill() => ShowSkill(TypeEquipmentSkill.None);

    public void OnClickSkillEvolution() => ShowSkill(TypeEquipmentSkill.Evolution);

    protected override void TurnTo(IPayData? data)
    {
        m_isPreview = false;
        base.TurnTo(data);
    }

    protected override void Redraw()
    {
        base.Redraw();
        Swap.Active = CanPreview;
        if (IsPreview)
        {
            Board.Name.Text = GameHelper.splitByIndex(Shown.Iitem.name, GameHelper.getRebornCount(Shown) + 1);
        }
        UIEquipmentToUnlockRole.ShowUnlockRole(true);
        Dress(Skill, m_equipmentConfig.skillID);
        Dress(SkillEvolution, m_equipmentConfig.skillIDEvolution);
    }

    protected override void ShowModel()
    {
        var (stage, item) = (GameHelper.getRebornCount(Shown), Shown.Iitem);
        var hasNext = stage < Shown.getRebornMaxCount();
        UIModelShow.instance!.init(item, hasNext ? item : null, rebornLevelEquipment: IsPreview ? stage + 1 : stage);
        if (hasNext)
        {
            UIModelShow.instance.m_model1.init(item, rebornCount: IsPreview ? stage : stage + 1);
        }
    }

    protected override void Created()
    {
        base.Created();
        instance = this;
    }

    private static void Dress(Button button, int skillId)
    {
        var trick = SkillConfigManager.getSkill(skillId)!.Iitem;
        button.Owner.GetInChildren<Label>()!.Text = trick.name;
        GameHelper.SetSpriteCustom(button.Owner.Child("Icon")?.Get<Image>(), trick.spriteName);
    }

    private void ShowHero() => UIMain.Show(
        isShowUnlock: false, m_equipmentConfig.roleAttr!.showIndex, RoleAni.Select, isSkipAnim: false, isUIGameover: false, openRankUI: false);

    /// <summary>The thrower on the stand makes room for the one on the stage.</summary>
    private void ShowSkill(TypeEquipmentSkill type)
    {
        UIModelShow.instance?.HideModel();
        UIEquipmentSkill.Show(m_equipmentConfig, type, static () => UIModelShow.instance?.ShowModel());
    }
}
