namespace Tumbleway.Game;

/// <summary>Shows while a boss winds up its blow. Who hits it often enough spoils the blow.</summary>
public sealed class WeakPoint : Component
{
    public Template? hurtEffect;

    /// <summary>The points that are left.</summary>
    [NotAuthored] public int Health;

    public void OnHurt(int damage)
    {
        if (Health < 1)
        {
            return;
        }
        PassingEffect.Show(hurtEffect, parent: null, Owner.Position);
        Health = Math.Max(0, Health - damage);
        if (Health < 1)
        {
            Owner.Parent?.SendUpwards("BreakAttack");
        }
    }
}
