namespace Tumbleway.Game;

/// <summary>A ride's skill, and whether it can still be used.</summary>
public sealed class DriverConfigInfo
{
    public int skillId;
    public int driverSkillType;
    public bool isCanUseSkill = true;
}
