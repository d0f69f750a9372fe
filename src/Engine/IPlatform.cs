namespace Tumbleway.Engine;

/// <summary>What the world runs in: a window, or nothing at all.</summary>
public interface IPlatform : IDisposable
{
    /// <summary>
    /// Calls <paramref name="step"/> sixty times per second of the game until it answers false or the player leaves.
    /// </summary>
    void Run(Func<bool> step);
}
