namespace Tumbleway.Game;

/// <summary>Starts props and skills. There are none yet.</summary>
public sealed class SkillManager : Component
{
    public static SkillManager? Instance;

    public static bool isCanClimb;

    public bool canUseSkill;
    public bool isMechSkill;

    public void Initialize() { }

    public bool UseProp(TypeProp type, float duration) => false;

    public string CanUseSkill(SkillV2 skill) => IRunPowers.NotNow;

    public string UseSkill(SkillV2 skill) => IRunPowers.NotNow;

    public bool isYiJiBiSha, isSkillPush, isShowAccEffect;
    public float yijibishalookheight;

    public Vector3 GetCameraPosition() => Vector3.Zero;
}
