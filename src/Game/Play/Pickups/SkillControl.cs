namespace Tumbleway.Game;

/// <summary>The skills that are at work on a runner.</summary>
public sealed class SkillControl : Component
{
    public bool isFlyClosed;

    public bool canUseDriver => false;

    public void Reset() { }
    public void endAllSkill() { }
    public void StartFly(float duration, int type) { }
    public void EndFly() { }
    public void EndGrowUp() { }
    public void DestroyShield() => Owner.Require<Character>().isShield = false;
    public void CreatBoomParticle(SceneObject place) { }
    public void UseDriverSkill(int skillId) { }
    public void StopSkillEquipAni() { }
}
