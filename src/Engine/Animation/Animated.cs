namespace Tumbleway.Engine;

/// <summary>
/// What the two animation systems share: the clips they can play, the nodes they move, and their place in the step.
/// </summary>
public abstract class Animated : Component
{
    private static readonly Roster<Animated> Live = new();

    /// <summary>Where clips are looked up by name, first set first.</summary>
    public ClipSet[] Clips { get; set; } = [];

    /// <summary>Of everything this plays; 0 freezes it.</summary>
    public float Speed { get; set; } = 1;

    private protected Rig Rig => field ??= new Rig(Owner);

    /// <summary>Moves time on and poses the nodes at once.</summary>
    public abstract void Advance(float seconds);

    /// <summary>Looks for the nodes again, after the objects below were exchanged.</summary>
    public virtual void Rebind() => Rig.Clear();

    internal static void StepAll()
    {
        foreach (var animated in Live)
        {
            animated.Call(static component => ((Animated)component).Advance(Clock.Delta));
        }
    }

    protected override void Activated() => Live.Add(this);

    protected override void Deactivated() => Live.Remove(this);
}
