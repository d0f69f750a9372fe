namespace Tumbleway.Game;

/// <summary>A companion's card in the chooser.</summary>
public sealed class UICompanionCard : Component
{
    public Image m_spriteItem = null!;
    public Label m_labelName = null!;
    public UILevelStar m_level = null!;

    /// <summary>Marks somebody who has a seat.</summary>
    public SceneObject m_objectCompanion = null!;
    public SceneObject m_objectGetNot = null!;

    public CompanionConfig? m_companionConfig { get; private set; }

    /// <param name="companion">Null hides the card.</param>
    public void init(CompanionConfig? companion)
    {
        m_companionConfig = companion;
        Owner.Active = companion is not null;
        if (companion is not null)
        {
            GameHelper.SetSpriteCustom(m_spriteItem, companion.Iitem.spriteName);
            m_labelName.Text = companion.Iitem.name;
            m_level.init(companion.isGet() ? GameHelper.getLevel(companion) : 0, 0, companion.maxLevel);
            m_objectCompanion.Active = CompanionManager.instance.isCurrentItemID(companion.itemID);
            m_objectGetNot.Active = !companion.isGet();
        }
    }

    public void OnClickChoose() => UICompanion.instance!.ChooseCompanion(m_companionConfig!);
}
