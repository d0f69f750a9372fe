namespace Tumbleway.Game;

/// <summary>The props, skills and rides that the buttons of a run set off.</summary>
public interface IRunPowers
{
    /// <summary>The answer of a skill that was, or could be, started; any other text tells the player why not.</summary>
    const string Ok = "OK";

    const string NotNow = "当前状态此技能不可用！";

    /// <summary>The prop lasts as long as the hero's power-up of that type says, whatever duration is given.</summary>
    bool UseProp(TypeProp propType, float duration);

    string CanUseSkill(SkillV2 skill);
    string UseSkill(SkillV2 skill);
    bool UseSkill(int skillID, int skillLevel, ref float cdTime) => false;
    bool isFly();
    bool isDoubleCoin();

    int getSkillItemId(int skillID) => SkillWithBonuses(skillID)?.itemID ?? -1;
    float GetSkillCDTime(int skillID, int skillLevel) => SkillWithBonuses(skillID)?.cdTime ?? 0;

    string CanUsePetSkill();
    string UsePetSkill(SkillV2 skill);
    void PlayPetSkillAni();
    bool UseDriverSkill(int skillID);

    bool UseMechSkill(SkillV2 skill);
    bool isChangeToMecha();
    bool isTransform();
    void setIsTransform();

    /// <summary>Starts a ride on the skateboard.</summary>
    void UseSlide();

    bool SkateboardIsUsing();

    /// <summary>The skateboard's energy, or the time that is left of the ride, from 0 to 1.</summary>
    float GetSlideProgress();

    private static SkillV2? SkillWithBonuses(int skillID) => AdditionManager.instance.CalcSKillAddition(skillID, 0);
}
