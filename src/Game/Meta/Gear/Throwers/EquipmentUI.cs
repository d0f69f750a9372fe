namespace Tumbleway.Game;

/// <summary>
/// The screen on which throwers are bought, strengthened and grown into their second form. Until then the second form lies beside the
/// first.
/// </summary>
public sealed class EquipmentUI : FormScreen
{
    public const string Name = "EquipmentUI";

    private static readonly Vector2 StarsAlone = new(0, -106);
    private static readonly Vector2 StarsBesideBar = new(-140, -106);

    /// <summary>The buttons of the two forms' tricks.</summary>
    public Button Skill = null!;

    public Button SkillEvolution = null!;

    public static EquipmentUI? instance { get; private set; }

    public EquipmentConfig m_equipmentConfig => (EquipmentConfig)Shown;

    protected override IReadOnlyList<IPayData> Pages => EquipmentManage.instance.IData;

    protected override string Showcase => ModelFamily.Equipment;

    /// <summary>At the end of a form the next purchase is the other one.</summary>
    protected override bool ShowsNext => base.ShowsNext || Growth.Of(Shown).State == GrowthState.StageEnd;

    /// <param name="callback">Called once, when the screen closes; without one it leads back to the hub.</param>
    public static void Show(CallBack_Void? callback, EquipmentConfig? thrower)
    {
        UIModelShow.ShowBackground(ModelFamily.Equipment, null);
        GameHelper.ShowPanelPoor<EquipmentUI>(Name).Open(thrower, callback ?? UIMain.ShowAgain);
    }

    public void OnClickSkill() => ShowSkill(TypeEquipmentSkill.None);

    public void OnClickSkillEvolution() => ShowSkill(TypeEquipmentSkill.Evolution);

    protected override void Redraw()
    {
        base.Redraw();
        Board.About.Owner.Active = true;
        Board.Stars.Owner.Layout().At = Board.Steps.Owner.Active ? StarsBesideBar : StarsAlone;
        UIEquipmentToUnlockRole.ShowUnlockRole(true);
        Dress(Skill, m_equipmentConfig.skillID);
        Dress(SkillEvolution, m_equipmentConfig.skillIDEvolution);
    }

    /// <summary>The last form shows itself off.</summary>
    protected override void ShowModel()
    {
        base.ShowModel();
        if (GameHelper.isRebornMax(Shown))
        {
            UIModelShow.instance!.PlayEquipmentComplete();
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
    private void ShowSkill(TypeEquipmentSkill type) => Visit(back => UIEquipmentSkill.Show(m_equipmentConfig, type, back));
}
