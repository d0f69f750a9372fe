namespace Tumbleway.Game;

/// <summary>
/// The screen on which throwers are bought, strengthened and grown into their second form. Until then the second form lies beside the first.
/// </summary>
public sealed class EquipmentUI : CollectionScreen
{
    public const string Name = "EquipmentUI";

    /// <summary>The buttons of the two forms' tricks.</summary>
    public Button Skill = null!;

    public Button SkillEvolution = null!;

    public static EquipmentUI? instance { get; private set; }

    public EquipmentConfig m_equipmentConfig => (EquipmentConfig)Shown;

    protected override IReadOnlyList<IPayData> Pages => EquipmentManage.instance.IData;

    protected override string Showcase => ModelFamily.Equipment;

    public static void Show(CallBack_Void? callback, EquipmentConfig? thrower)
    {
        UIModelShow.ShowBackground(ModelFamily.Equipment, null);
        GameHelper.ShowPanelPoor<EquipmentUI>(Name).Open(thrower, callback);
    }

    public void OnClickSkill() => ShowSkill(TypeEquipmentSkill.None);

    public void OnClickSkillEvolution() => ShowSkill(TypeEquipmentSkill.Evolution);

    protected override void Redraw()
    {
        base.Redraw();
        UIEquipmentToUnlockRole.ShowUnlockRole(true);
        Dress(Skill, m_equipmentConfig.skillID);
        Dress(SkillEvolution, m_equipmentConfig.skillIDEvolution);
    }

    protected override void ShowModel()
    {
        var (stage, item) = (GameHelper.getRebornCount(Shown), Shown.Iitem);
        var hasNext = stage < Shown.getRebornMaxCount();
        UIModelShow.instance!.init(item, hasNext ? item : null, rebornLevelEquipment: stage);
        if (hasNext)
        {
            UIModelShow.instance.m_model1.init(item, rebornCount: stage + 1);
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

    /// <summary>The thrower on the stand makes room for the one on the stage.</summary>
    private void ShowSkill(TypeEquipmentSkill type)
    {
        UIModelShow.instance?.HideModel();
        UIEquipmentSkill.Show(m_equipmentConfig, type, static () => UIModelShow.instance?.ShowModel());
    }
}
