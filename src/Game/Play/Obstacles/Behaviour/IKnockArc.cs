namespace Tumbleway.Game;

/// <summary>The way on which something flies that was knocked off the road.</summary>
public interface IKnockArc
{
    /// <returns>False once the flight is over.</returns>
    bool Advance(float seconds);
}
