namespace Tumbleway.Game;

/// <summary>To the mech of the shown hero; who has none is shown the first.</summary>
public sealed class MechsDoor : HubDoor
{
    public override bool IsThere => MechManage.instance.getMechCount() > 0;

    public override bool HasBargain =>
        UIMain.instance?.Carousel.m_roleAttr is { mechConfig: { } mech } role && role.isGet() && GameHelper.isUnlockDontPay(mech);

    public void OnClickMech() => UIMechSkillPush.Show(UIMain.instance?.Carousel.m_roleAttr.mechConfig?.index ?? 1, null);
}
