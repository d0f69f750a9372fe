namespace Tumbleway.Game;

/// <summary>The row of one of a hero's power-ups: its level, how long it lasts, and what the next level costs.</summary>
public sealed class UIRoleProperty : Component
{
    public UILevelStar m_levelStar = null!;
    public Label m_text = null!;
    public Label Duration = null!;

    /// <summary>Beside the price: the face of the hero who learns it.</summary>
    public Image Learner = null!;

    /// <summary>What the next level adds.</summary>
    public Label More = null!;

    /// <summary>The tag with <see cref="More"/> on the button; a full power-up has none.</summary>
    public SceneObject Next = null!;

    public Button m_button = null!;

    /// <summary>Played when the level has risen.</summary>
    public Hop? Gain;

    private (RolePropAttr PowerUp, int Level) shown;

    public void Refresh(RoleAttr role, TypeProp typeProp)
    {
        var powerUp = RoleManager.instance.GetRolePropAttrByRoleId(role.itemID, typeProp);
        var (isSame, hasRisen) = (shown.PowerUp == powerUp, shown.Level < powerUp.CurLevel);
        shown = (powerUp, powerUp.CurLevel);

        m_levelStar.init(powerUp.CurLevel, 0, powerUp.MaxLevel);
        m_text.Text = powerUp.Iitem.name;
        GameHelper.SetSpriteCustom(Learner, role.smallLogo);
        Duration.Text = GameHelper.Format("UpgradeSeconds", powerUp.CurDurTime);
        More.Text = "+" + GameHelper.Format("UpgradeSeconds", powerUp.AddTime);
        if (isSame && hasRisen)
        {
            Gain?.Play();
            Next.Active = false;
            m_button.Tick.Show(OfferNext);
        }
        else if (!m_button.Tick.IsShown)
        {
            OfferNext();
        }
        else if (!isSame)
        {
            m_button.Tick.End();
        }
    }

    /// <summary>Tells what the power-up does. Only its price buys.</summary>
    public void OnClickPicture()
    {
        Gain?.Play();
        GameHelper.ShowAlertTip(shown.PowerUp.Iitem.AboutIn(0));
    }

    private void OfferNext()
    {
        var powerUp = shown.PowerUp;
        Next.Active = powerUp.CurLevel < powerUp.MaxLevel;
        m_button.Interactable = true;
        m_button.BecomeBadge(powerUp.CurLevel >= powerUp.MaxLevel);
        if (powerUp.CurLevel >= powerUp.MaxLevel)
        {
            m_button.Dress(Toll.TooMuch, ButtonLooks.TopLevel, ramp: "yellow");
        }
        else if (UIRoleUpgrade.IsVideoLevel(powerUp))
        {
            m_button.OfferVideo(UniversalVideoManager.isAdsOpen(CommonVideoType.RoleUpgrade), "ShopWatch");
        }
        else
        {
            m_button.ShowPrice(GameHelper.GetPaycopnfigByPaydata(powerUp, DealReason.Upgrade));
        }
    }
}
