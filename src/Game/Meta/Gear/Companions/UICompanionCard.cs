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

    /// <summary>The opposite mark. Both show while somebody is being chosen, in the price's place.</summary>
    public SceneObject m_objectGet = null!;

    public ButtonPayConfig? m_button;
    public Label? m_labelFighting;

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
            m_level.init(companion.isGet() ? companion.getStarNumberByLevel(GameHelper.getLevel(companion)) : 0, 0, companion.maxLevel);
            m_objectCompanion.Active = CompanionManager.instance.isCurrentItemID(companion.itemID);
            m_labelFighting?.SetNumber(CollectionBoard.StrengthOf(companion));
            m_button?.Offer(Growth.Of(companion).Next, companion);
            RefreshChoose(isChoosing: false);
        }
    }

    /// <summary>Who has a seat can't be chosen for another.</summary>
    public void RefreshChoose(bool isChoosing)
    {
        if (m_companionConfig is not { } companion)
        {
            return;
        }
        var isOpen = isChoosing && !CompanionManager.instance.isCurrentItemID(companion.itemID);
        m_button?.Owner.Active = !isOpen;
        m_objectGet.Active = isOpen && companion.isGet();
        m_objectGetNot.Active = (isOpen || m_button is null) && !companion.isGet();
    }

    public void OnClickChoose() => UICompanion.instance!.ChooseCompanion(m_companionConfig!);
}
