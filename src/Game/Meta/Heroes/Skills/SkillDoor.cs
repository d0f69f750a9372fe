namespace Tumbleway.Game;

/// <summary>To the skill of the shown hero.</summary>
public sealed class SkillDoor : HubDoor
{
    public override bool IsThere => Skill is not null;

    /// <summary>The skill could be bought now.</summary>
    public override bool HasBargain => Skill is { } skill && GameHelper.isUnlockDontPay(skill);

    private static RoleAttr? Role => UIMain.instance?.Carousel.m_roleAttr;

    private static SkillV2? Skill => Role is { } role ? SkillConfigManager.getSkill(role.skillID) : null;

    public void OnClickSkill() => UIRoleSkill.Show(Role!, Role!.skillID, static () => UIMain.instance?.SubscribeRefresh());
}
