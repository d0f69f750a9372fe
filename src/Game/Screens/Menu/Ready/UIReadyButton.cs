namespace Tumbleway.Game;

/// <summary>A thing that goes along into the run, or the place that waits for it.</summary>
public sealed class UIReadyButton : Component
{
    /// <summary>Shown while the thing is still to be had.</summary>
    public SceneObject m_objectBuy = null!;

    /// <summary>Shown while it can still grow.</summary>
    public SceneObject m_objectUpgrade = null!;

    public Image m_imageUpgrade = null!;

    /// <summary>What stands there before the player has one.</summary>
    public Sprite? Missing;

    public bool m_isBuy { get; private set; }
    public bool m_isUpgrade { get; private set; }

    /// <param name="isOfUse">Otherwise it stands there grey, and neither it nor its next level is offered.</param>
    public void init(IPayData? data, bool isOfUse = true)
    {
        Owner.Require<Group>().Grey = !isOfUse;
        (m_isBuy, m_isUpgrade) = (isOfUse && data?.isGet() != true, isOfUse && data?.isGet() == true && !GameHelper.isMaxLevel(data));
        (m_objectBuy.Active, m_objectUpgrade.Active) = (m_isBuy, m_isUpgrade);
        m_imageUpgrade.Sprite = Missing;
        if (data is not null)
        {
            GameHelper.SetSpriteCustom(m_imageUpgrade, data.Iitem.PictureIn(GameHelper.getRebornCount(data)));
        }
        m_imageUpgrade.Owner.Require<Breathe>().IsOn = false;
    }

    /// <summary>Calls for a look.</summary>
    public void RefreshAnimtion() => m_imageUpgrade.Owner.Require<Breathe>().IsOn = true;
}
