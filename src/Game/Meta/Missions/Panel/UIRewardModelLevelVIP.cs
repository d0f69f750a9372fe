namespace Tumbleway.Game;

/// <summary>What the first win of a level pays the members of the club on top. It is there for them, and for those who can pay to join.</summary>
public sealed class UIRewardModelLevelVIP : Component
{
    public List<RewardItemUI> m_listRewardVIP = [];
    public ButtonPayConfig? m_button;

    /// <summary>The name of the club.</summary>
    public Label m_textName = null!;

    /// <summary>Stands in the button's place for a member.</summary>
    public SceneObject? Member;

    [Names<LangVersionItem>] public string m_stringUnlockVIP = "";

    /// <summary>Seconds in which a tier that has just been bought is celebrated.</summary>
    public float m_FrefreshDelay = 0.5f;

    private ModelLevelMessage? m_message;

    private static VipMessage? vipMessage => GameHelper.getDataByItemID(VIPManager.instance, (int)ItemID.VIP) as VipMessage;

    public void init(ModelLevelMessage message)
    {
        m_message = message;
        Refresh();
    }

    public void Refresh()
    {
        var rewards = m_message!.getVIPRewardByVIPLevel(1);
        m_listRewardVIP.Show(rewards);
        m_textName.Text = ItemManager.instance.GetItem(ItemID.VIP).name;
        Owner.Active = rewards.Count > 0 && m_message.star == 0 && VIPManager.IsWithinReach;
        m_button?.Owner.Active = vipMessage is not null && !VIPManager.isVip();
        Member?.Active = VIPManager.isVip();
        if (m_button is { Owner.Active: true })
        {
            m_button.init(vipMessage!.getPayConfigIDUnlock(), () => true, m_stringUnlockVIP, type: TypeButtonPay.Unlock);
        }
    }

    public void OnClickBuyVIP()
    {
        if (vipMessage is { } club && !club.isGet())
        {
            GameHelper.AskAndPay(club, DealReason.Unlock);
        }
    }

    /// <summary>Shows what else the club brings.</summary>
    public void OnClickShowVIPButton() => ModelLevelUIController.ModelLevelImpl.ShowVIP(PayPosCustom.VipScreen, UIVIP.AnyLevel, -1);

    protected override void Activated() => GameHelper.addListenerCount(onCont);

    protected override void Deactivated() => GameHelper.removeListenerCount(onCont);

    private void onCont(int itemId)
    {
        if (itemId == (int)ItemID.VIP && m_message is not null)
        {
            this.CallAfter(m_FrefreshDelay, Refresh);
        }
    }
}
