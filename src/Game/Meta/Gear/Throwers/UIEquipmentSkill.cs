namespace Tumbleway.Game;

/// <summary>
/// Shows a trick of a thrower, and sells what leads to it: the thrower, its next level, its second form, or the hero who uses it.
/// </summary>
public sealed class UIEquipmentSkill : SkillPanel<UIEquipmentSkill>
{
    public const string c_name = "UIEquipmentSkill";

    private const int Depth = 600;

    public Image m_imageEquipment = null!;
    public Label m_textEquipmentName = null!;
    public Label m_textFighting = null!;

    private EquipmentConfig m_equipmentConfig = null!;
    private TypeEquipmentSkill m_type;

    /// <summary>The hero where the thrower waits for one.</summary>
    public override IPayData Offered => IsHeroForSale ? m_equipmentConfig.roleAttr! : m_equipmentConfig;

    protected override (Deal? Main, Deal? Quick) Deals => (MainDeal, null);

    /// <summary>The thrower waits for its hero, who is what one sees and buys.</summary>
    private bool IsHeroForSale => m_type == TypeEquipmentSkill.UnlockRole;

    private bool IsSecondForm => m_type is TypeEquipmentSkill.Evolution or TypeEquipmentSkill.Evolution_Game;

    /// <summary>From 0.</summary>
    private int Form => IsSecondForm ? 1 : 0;

    private SkillV2 Trick => SkillConfigManager.getSkill(IsSecondForm ? m_equipmentConfig.skillIDEvolution : m_equipmentConfig.skillID)!;

    private bool IsInGame => m_type is TypeEquipmentSkill.None_Game or TypeEquipmentSkill.Evolution_Game;

    /// <summary>The forms whose top is reached.</summary>
    private int FormsDone => GameHelper.getLevel(m_equipmentConfig) / m_equipmentConfig.maxLevel;

    protected override int GradeForm => Form;

    private Deal? MainDeal => m_type switch
    {
        TypeEquipmentSkill.UnlockRole => Deal.For(Offered, DealReason.Unlock),
        _ when IsSecondForm => FormsDone switch
        {
            0 => Deal.For(Offered, DealReason.QuickUpgrade),
            1 => Deal.For(Offered, DealReason.Upgrade),
            _ => null,
        },
        _ when !m_equipmentConfig.isGet() => Deal.For(Offered, DealReason.Unlock),
        _ => FormsDone == 0 ? Deal.For(Offered, DealReason.Upgrade) : null,
    };

    /// <param name="callback">Called once, when the panel closes.</param>
    public static void Show(EquipmentConfig thrower, TypeEquipmentSkill type, CallBack_Void? callback) => GameHelper
        .ShowPanelPoor<UIEquipmentSkill>(c_name, UIManager.instance.GetTopPanelZ() + Depth).init(thrower, type, callback);

    public void init(EquipmentConfig thrower, TypeEquipmentSkill type, CallBack_Void? callback)
    {
        (m_equipmentConfig, m_type) = (thrower, type);
        if (!IsHeroForSale)
        {
            MusicManager.instance?.PlaySkillSound(Trick.Iitem.itemId - (int)ItemIDCustom.Skill);
        }
        ShowStage();
        Open(callback);
    }

    public TypeEquipmentSkill getType() => m_type;

    /// <summary>There is nothing left to buy, so the button only closes.</summary>
    public override void OnClickBuy()
    {
        if (MainDeal is null)
        {
            OnClose();
        }
        else
        {
            base.OnClickBuy();
        }
    }

    public override void OnClose()
    {
        if (IsHeroForSale)
        {
            UIEquipmentToUnlockRole.ShowUnlockRole(false);
        }
        base.OnClose();
    }

    public override void Refresh()
    {
        base.Refresh();
        var (item, role) = (m_equipmentConfig.Iitem, m_equipmentConfig.roleAttr!);
        var hero = role.Iitem.NameIn(GameHelper.getRebornCount(role));
        (Board.Name.Text, Board.About.Text) = IsHeroForSale ? (hero, role.Iitem.description) : (Trick.Iitem.name, Trick.Iitem.description);
        Board.Bearer.Text = hero;
        Board.Bearer.Owner.Parent!.Active = !IsHeroForSale;
        if (IsHeroForSale)
        {
            Board.Grade.Show(m_equipmentConfig, GameHelper.getRebornCount(m_equipmentConfig));
        }
        GameHelper.SetSpriteCustom(m_imageEquipment, item.PictureIn(Form));
        m_textEquipmentName.Text = item.NameIn(Form);
        var (first, last) = (Form * m_equipmentConfig.maxLevel + 1, (Form + 1) * m_equipmentConfig.maxLevel);
        var level = Math.Clamp(GameHelper.getLevel(m_equipmentConfig), first, last);
        Board.Benefits.init(m_equipmentConfig, level);
        m_textFighting.SetNumber(AdditionManager.instance.RowOf(m_equipmentConfig, level)?.fighting ?? 0);
    }

    protected override void ShowExample() =>
        IPreviewed.With(EquipmentManage.instance.getEquipmentByIndex(1), thrower => init(thrower, TypeEquipmentSkill.Evolution, null));

    protected override void OnPaid(Deal deal)
    {
        base.OnPaid(deal);
        if (IsInGame || IsHeroForSale)
        {
            OnClose();
        }
    }

    private void ShowStage()
    {
        if (IsHeroForSale)
        {
            Board.ShowModel(m_equipmentConfig.roleAttr!.Iitem, 0);
        }
        else if (IsInGame)
        {
            Board.ShowModel(m_equipmentConfig.Iitem, Form);
        }
        else
        {
            Board.OpenStage().init(m_equipmentConfig.roleAttr!.itemID, Form, PreviewHelper.None, 0, m_equipmentConfig.equipmentID);
        }
    }
}
