namespace Tumbleway.Engine;

/// <summary>Turns clockwise without end, once in its seconds: rays, and the mark of waiting.</summary>
public sealed class Twirl() : ElementMotion(seconds: 45)
{
    protected override void Created() => Every = Seconds;

    protected override Flourish At(float progress) => new(Turn: -360 * progress);
}
