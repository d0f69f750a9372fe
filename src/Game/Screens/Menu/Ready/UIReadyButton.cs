namespace Tumbleway.Game;

/// <summary>A thing that goes along into the run, or the place that waits for it.</summary>
public sealed class UIReadyButton : Component
{
    /// <summary>Calls to fill the place, which is empty, and the player could do so now.</summary>
    public SceneObject m_objectBuy = null!;

    /// <summary>Calls to make it better, which the player could do now.</summary>
    public SceneObject m_objectUpgrade = null!;

    public Image m_imageUpgrade = null!;

    /// <summary>What stands there before the player has one.</summary>
    public Sprite? Missing;

    public bool m_isBuy { get; private set; }
    public bool m_isUpgrade { get; private set; }

    /// <summary>For the one thing that fits there.</summary>
    /// <param name="isOfUse">Otherwise it stands there grey, and neither it nor its next level is offered.</param>
    public void init(IPayData? data, bool isOfUse = true)
    {
        var offered = isOfUse ? data : null;
        init(data, canHave: offered is not null && GameHelper.isUnlockDontPay(offered), canGrow: offered is not null && GameHelper.isUpgradeDontPay(offered));
        Owner.Require<Group>().Grey |= !isOfUse;
    }

    /// <param name="data">What goes along, or could; null for nothing.</param>
    /// <param name="canHave">The player could have it now, or another one in its place.</param>
    public void init(IPayData? data, bool canHave, bool canGrow)
    {
        var isThere = data?.isGet() == true;
        (m_isBuy, m_isUpgrade) = (!isThere && canHave, isThere && canGrow);
        Owner.Require<Group>().Grey = !isThere && !canHave;
        (m_objectBuy.Active, m_objectUpgrade.Active) = (false, false);
        m_imageUpgrade.Sprite = Missing;
        if (data is not null)
        {
            GameHelper.SetSpriteCustom(m_imageUpgrade, data);
        }
        m_imageUpgrade.Owner.Require<Breathe>().IsOn = false;
    }

    /// <summary>Calls for a look. The others keep still meanwhile.</summary>
    public void RefreshAnimtion()
    {
        (m_objectBuy.Active, m_objectUpgrade.Active) = (m_isBuy, m_isUpgrade);
        m_imageUpgrade.Owner.Require<Breathe>().IsOn = true;
    }
}
