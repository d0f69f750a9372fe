namespace Tumbleway.Game;

/// <summary>Hovers over its owner for a moment, and then finds the racer ahead. Without one it flies straight on.</summary>
public sealed class SeekerBombObj : ThrownProp
{
    private const float HoverHeight = 4;
    private const float ChaseSpeed = 150;

    /// <summary>Metres from the target at which it hits, and its pace without one.</summary>
    public float speed = 3;
    public float stayTime = 2;

    private float hovered;

    protected override float Life => stayTime + 5;

    protected override void Begin() => hovered = 0;

    protected override void End(BuffPropInfo prop) => CharacterManager.Instance?.SeekerBombEnded(prop);

    protected override void Fly()
    {
        if ((hovered += Clock.Delta) < stayTime && Caster is { } caster)
        {
            Owner.Position = caster.Owner.Position + caster.Owner.Up * HoverHeight;
            if (Info!.buffReciever is { Exists: false })
            {
                CharacterManager.Instance?.resetSeekerTarget(Info);
            }
        }
        else if (Info!.buffReciever.OrNull() is { } target)
        {
            Owner.LookAt(target.Owner.Position + target.Owner.Up);
            Owner.Position = Vectors.MoveTowards(Owner.Position, target.Owner.Position + target.Owner.Up, ChaseSpeed * Clock.Delta);
            if (Vector3.Distance(Owner.Position, target.Owner.Position) <= speed)
            {
                CharacterManager.Instance?.seekerBombHitCharacter(Info);
                PutBack();
            }
        }
        else
        {
            Owner.Position += Owner.Forward * speed * 50 * Clock.Delta;
        }
    }
}
