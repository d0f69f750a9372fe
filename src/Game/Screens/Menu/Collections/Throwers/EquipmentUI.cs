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
}
