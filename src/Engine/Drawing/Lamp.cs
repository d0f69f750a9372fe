namespace Tumbleway.Engine;

/// <summary>Lights what is round its object, without shadows. Only the few nearest to a camera shine.</summary>
public sealed class Lamp : Component
{
    public Colour Colour { get; set; } = Colour.White;

    public float Strength { get; set; } = 1;

    /// <summary>Metres at which its light ends.</summary>
    public float Reach { get; set; } = 12;

    internal static Roster<Lamp> All { get; } = new(room: 256);

    protected override void Activated() => All.Add(this);

    protected override void Deactivated() => All.Remove(this);
}
