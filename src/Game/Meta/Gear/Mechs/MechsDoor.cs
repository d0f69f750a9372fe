namespace Tumbleway.Game;

/// <summary>To the mech that the hero rides. The others are a press away.</summary>
public sealed class MechsDoor : HubDoor
{
    public override bool IsThere => MechManage.instance.getMechCount() > 0;

    public override bool HasBargain =>
        UIMain.instance?.Carousel.m_roleAttr is { mechConfig: { } mech } role && role.isGet() && GameHelper.isUnlockDontPay(mech);

    public void OnClickMech() => UIMechSkillPush.Show(MechManage.instance.RideOf(HeroSale.Runner)?.index ?? 1, null);
}
