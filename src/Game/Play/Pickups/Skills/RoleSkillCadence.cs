namespace Tumbleway.Game;

/// <summary>A skill of the hero's own that sends objects down the road. No button starts one.</summary>
public sealed class RoleSkillCadence(SkillManager manager) : SkillCadence(manager)
{
    /// <summary>The hero's clip that goes with the objects.</summary>
    public int roleSkillAniId { get; private set; }

    /// <summary>Whether the objects show a camera of their own.</summary>
    public bool useCameraMode { get; private set; }

    public void Start(SkillV2 skill)
    {
        var first = Begin(skill, Manager.playerSkill.ElementAtOrDefault(skill.gameSkillID));
        roleSkillAniId = (int)(first?.roleAniId ?? default);
        useCameraMode = first is { skillType: Skill.SkillType.道路推进, pushMove.useCameraMode: true };
    }

    /// <summary>Takes the hero out of the skill's clip after so many seconds of play.</summary>
    public IEnumerator<Wait> ResumeRunAni(float time)
    {
        for (; time > 0; time -= SkillManager.PlayedSeconds)
        {
            yield return Wait.Step;
        }
        Manager.player?.HeroAnimation?.PlaySkillEnd();
    }
}
