namespace Tumbleway.Game;

/// <summary>The base of every event on the bus. Its tag decides who hears it.</summary>
/// <remarks>Those that a run raises often are one object, filled anew by <c>Reused</c>: listeners must not keep them.</remarks>
public class GameEvent(string tag)
{
    public string _TAG { get; } = tag;
}

/// <summary>A listener on the bus. Two are the same when they call the same method of the same object.</summary>
public delegate void OnGameEvent(object? sender, GameEvent evt);
