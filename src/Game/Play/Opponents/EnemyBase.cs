namespace Tumbleway.Game;

/// <summary>Stand-in: an enemy on the road. There are none yet.</summary>
public abstract class EnemyBase : Component, ISkillTarget
{
    public abstract bool IsAlive { get; }

    /// <summary>Skills aim at such an enemy first.</summary>
    public virtual bool IsPushEnemy => false;

    public abstract void OnSkillHurt(int damage, bool isLeft);
}
