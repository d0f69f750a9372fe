namespace Tumbleway.Game;

/// <summary>An opponent at which a skill can aim: an enemy, a boss, a minion or something thrown.</summary>
public interface ISkillTarget
{
    bool IsAlive { get; }
}
