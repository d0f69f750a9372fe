namespace Tumbleway.Game;

/// <summary>The words and pictures round a model slot. Each may be absent.</summary>
[Inline]
public sealed class SlotCaptions
{
    public Label? m_labelName;
    public Label? m_labelDescription;

    /// <summary>Stands in for a model that is missing.</summary>
    public Image? m_spriteItem;

    /// <summary>Beside the name.</summary>
    public GradeBadge? m_spriteGrade;
    public SceneObject? m_objectRole;
    public Image? m_imageRoleSmallLogo;
    public Image? m_textureBackground;
    public Sprite? m_backgroundRole;
    public Vector3 m_vec3Role;
    public Sprite? m_backgroundEquipment;
    public Vector3 m_vec3Equipment;
    public Sprite? m_backgroundPet;
    public Vector3 m_vec3Pet;

    /// <param name="stage">Chooses among the variants of a text or sprite.</param>
    public void Show(Item item, int stage, bool hasModel)
    {
        var record = ModelFamily.RecordOf(item);
        var role = record as RoleAttr;
        m_labelName?.Text = item.NameIn(stage);
        m_labelDescription?.Text = item.AboutIn(stage);
        GameHelper.SetSpriteCustom(m_spriteItem, hasModel ? "" : item.PictureIn(stage));
        m_spriteGrade?.Show(record, stage);
        GameHelper.SetSpriteCustom(m_imageRoleSmallLogo, role?.smallLogo);
        m_objectRole?.Active = role is not null;

        var (background, place) = item.tag switch
        {
            ModelFamily.Role => (m_backgroundRole, m_vec3Role),
            ModelFamily.Equipment => (m_backgroundEquipment, m_vec3Equipment),
            ModelFamily.Pet => (m_backgroundPet, m_vec3Pet),
            _ => default,
        };
        if (m_textureBackground is not null && background is not null)
        {
            (m_textureBackground.Sprite, m_textureBackground.Owner.LocalPosition) = (background, place);
        }
    }
}
