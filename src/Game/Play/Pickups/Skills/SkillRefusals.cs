/*
 * Groups the refusals by the skill that was asked for, after one for a skill that isn't
 * configured, and since each text doubles as its own lookup key, a character changed here needs
 * the same change in the language table.
 */
namespace Tumbleway.Game;

/// <summary>Why a skill can't be used now. The overlay looks these texts up in the language table.</summary>
public static class SkillRefusals
{
    [Names<LangVersionItem>] public const string NotConfigured = "当前技能未配置";

    [Names<LangVersionItem>] public const string PetStillBusy = "技能正在恢复中！";
    [Names<LangVersionItem>] public const string PetWhileCarried = "当前为自动移动状态，宠物技能不可用！";
    [Names<LangVersionItem>] public const string PetWhileBouncing = "当前为弹跳状态，宠物技能不可用！";
    [Names<LangVersionItem>] public const string PetWhileFlying = "当前为飞行技能状态，宠物技能不可用！";

    [Names<LangVersionItem>] public const string MechWhileCarried = "当前为自动移动状态，机甲技能不可用！";
    [Names<LangVersionItem>] public const string MechWhileBouncing = "当前为弹跳状态，机甲技能不可用！";
    [Names<LangVersionItem>] public const string MechWhileFlying = "当前为飞行状态，机甲技能不可用！";
    [Names<LangVersionItem>] public const string MechOnThisStretch = "在当前路段机甲技能不可用！";
    [Names<LangVersionItem>] public const string MechWhileFalling = "当前为下落状态，机甲技能不可用！";
    [Names<LangVersionItem>] public const string MechWhileJumping = "当前为跳跃状态，机甲技能不可用！";

    [Names<LangVersionItem>] public const string FlightWhileCarried = "当前为自动移动状态，飞行技能不可用！";
    [Names<LangVersionItem>] public const string FlightWhileBouncing = "当前为弹跳状态，飞行技能不可用！";
    /// <summary>
    /// Only says that flight is unavailable in the current state, while the two texts above it name
    /// the state that blocks it.
    /// </summary>
    [Names<LangVersionItem>] public const string FlightOnSkyRoad = "当前状态飞行技能不可用！";
}
