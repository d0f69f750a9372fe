namespace Tumbleway.Game;

/// <summary>Calls the mech, and changes its form while it is there. Who doesn't own it is shown what it can do, and may buy it.</summary>
public sealed class GameRunSkillButtonMech : GameRunSkillButton
{
    public PriceTag Offer = null!;

    /// <summary>A mech on trial counts as owned.</summary>
    public override bool isGet() => m_config is { } mech && (mech.isGet() || MechManage.isFreeUse(mech.Iitem.itemId));

    public override bool IsInviting => base.IsInviting && !UnaskedOffers.WasRefusedToday(UIMechBuy.c_name);

    /// <summary>What is lent shows its best side.</summary>
    protected override int SkillLevel => m_config is MechConfig mech && MechManage.IsRideLent ? mech.maxLevel : base.SkillLevel;

    public override void Refresh()
    {
        base.Refresh();
        if (m_config is MechConfig mech)
        {
            Offer.Show(UIMechBuy.OfferedFor(mech).getPayConfigIDUnlock());
        }
    }

    public override void OnClickSkill()
    {
        if (GameDataManager.getVali(G_DataType.Tutorial) == 1 && LTUIInterface.instance.IsGameRunState())
        {
            GameHelper.ShowRefusal("技能暂时不可用!");
        }
        else if (isGet() || m_config is not MechConfig mech || !LTUIInterface.instance.IsGameRunState())
        {
            base.OnClickSkill();
        }
        else if (LTUIInterface.instance.PauseGame())
        {
            UIMechBuy.Show(mech, autoClose: true, wasBought =>
            {
                if (!wasBought)
                {
                    GameRunUI.instance?.EndOffers();
                }
                RunPause.ResumeAfterFade(withMusic: false, GoOn);
            });
        }
    }

    /// <summary>The mech rests once its ride is over.</summary>
    protected override void Rest(float seconds) { }

    private void GoOn()
    {
        Refresh();
        if (isGet())
        {
            OnClickSkill();
        }
    }
}
