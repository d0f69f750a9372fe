namespace Tumbleway.Game;

/// <summary>A badge that offers the hero of a thrower which the player has without the hero.</summary>
public sealed class UIEquipmentToUnlockRole : Component
{
    private static readonly List<UIEquipmentToUnlockRole> s_listUnlockRole = [];

    public Image m_iamgeUnlockRole = null!;
    public Label m_textHero = null!;

    private EquipmentConfig? m_config;

    public static void ShowUnlockRole(bool isShown) => s_listUnlockRole.ForEach(badge => badge.Owner.Active = isShown);

    public void Refresh()
    {
        m_config = EquipmentManage.instance.unlockToRole;
        Owner.Active = m_config is not null;
        if (m_config is { } thrower)
        {
            m_textHero.Text = thrower.roleAttr!.Iitem.NameIn(0);
            GameHelper.SetSpriteCustom(m_iamgeUnlockRole, thrower);
        }
    }

    public void OnClickBuy() => OfferHero(null);

    /// <summary>The run waits while the panel is open.</summary>
    public void OnClickBuyGame() =>
        GameRunUI.instance?.Pause(() => OfferHero(static () => RunPause.ResumeAfterFade(withMusic: false)));

    public void onLevelEvent(int itemId) => Refresh();

    protected override void Created() => s_listUnlockRole.Add(this);

    protected override void Activated()
    {
        GameHelper.addListenerLevel(onLevelEvent);
        Refresh();
    }

    protected override void Deactivated() => GameHelper.removeListenerLevel(onLevelEvent);

    protected override void Destroyed() => s_listUnlockRole.Remove(this);

    private void OfferHero(CallBack_Void? closed)
    {
        if (EarnedHero.Of(m_config!.roleAttr!) is { } earned)
        {
            earned.Show(closed);
        }
        else
        {
            UIEquipmentSkill.Show(m_config, TypeEquipmentSkill.UnlockRole, closed);
        }
    }
}
