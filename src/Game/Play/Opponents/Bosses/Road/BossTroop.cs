namespace Tumbleway.Game;

/// <summary>What a boss sends after the hero, and a slash can pop on its way.</summary>
public abstract class BossTroop : Component, ISkillTarget
{
    public Template? dieEffect;

    /// <summary>Marks it while it can be slashed.</summary>
    public SceneObject? sightingEffect;
    public Shape col = null!;

    public bool IsAlive => Health > 0;

    /// <summary>A hand points at it, and so any blow is enough.</summary>
    internal bool IsPointedAt { get; set; }

    protected float Health { get; set; }

    public abstract void OnHurt(int damage);

    public void OnSkillHurt(int damage, bool isLeft) => OnHurt(damage);

    /// <summary>The fight is over, or the road is cleared.</summary>
    public void OnCleared() => OnHurt((int)MathF.Ceiling(Health));

    protected void Weaken(int damage) => Health = IsPointedAt ? 0 : MathF.Max(0, Health - damage);

    protected void SetOpen(bool isOpen)
    {
        col.IsOn = isOpen;
        sightingEffect?.Active = isOpen;
    }
}
