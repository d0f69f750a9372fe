namespace Tumbleway.Game;

/// <summary>To the mech that the shown hero rides, or to their own if the player can buy it now. The others are a press away.</summary>
public sealed class MechsDoor : HubDoor
{
    public override bool IsThere => MechManage.instance.getMechCount() > 0;

    public override bool HasBargain =>
        UIMain.instance?.Carousel.m_roleAttr is { mechConfig: { } mech } role && role.isGet() && GameHelper.isUnlockDontPay(mech);

    public void OnClickMech()
    {
        var hero = UIMain.instance!.Carousel.m_roleAttr;
        UIMechSkillPush.Show((HasBargain ? hero.mechConfig : MechManage.instance.RideOf(hero))?.index ?? 1, null);
    }
}
