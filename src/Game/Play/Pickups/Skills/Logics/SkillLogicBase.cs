namespace Tumbleway.Game;

/// <summary>How a skill object moves and what it hits.</summary>
public abstract class SkillLogicBase
{
    private float attackPoint;

    protected Skill skill { get; private set; } = null!;

    /// <summary>What moves: the skill object, or a part of it.</summary>
    protected SceneObject Self { get; set; } = null!;

    /// <summary>How far the skill reaches.</summary>
    protected float distance { get; private set; }

    /// <summary>In such a level the hero flees, and skills act behind it.</summary>
    protected static bool isRunAfterLevel => HeroDistances.IsRunAfterLevel;

    protected Vector3 Heading => isRunAfterLevel ? -Self.Forward : Self.Forward;

    public void Init(Skill owner, float reach, float damage) =>
        (skill, Self, distance, attackPoint) = (owner, owner.Owner, reach, damage);

    public int GetAttackPoint() => (int)attackPoint;

    public abstract void Start(PlayerControl hero);

    /// <returns>True when the object has done its work.</returns>
    public abstract bool Logic(PlayerControl hero);

    /// <summary>Gives back what the logic has taken over, whether it has finished or not.</summary>
    public virtual void Stop(PlayerControl hero) { }

    public virtual void DoAttack(Shape other) => SkillHits.Strike(other, Heading, Self.Up, GetAttackPoint());

    protected void ShakeCamera()
    {
        if (skill.useShakeScreen)
        {
            CameraFollow.Instance?.ShakeCamera(skill.shakeIntensity, skill.shakeTime);
        }
    }
}
