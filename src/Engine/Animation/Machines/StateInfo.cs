namespace Tumbleway.Engine;

/// <summary>The state that a layer is in, or is fading into.</summary>
/// <param name="Progress">0 at the start, 1 at the end; it goes on growing, and on a loop its whole part counts the rounds.</param>
/// <param name="Length">Seconds that one round takes at the state's own speed.</param>
public readonly record struct StateInfo(string Name, string Tag, float Progress, float Length, bool Loops)
{
    public static StateInfo None => new("", "", 0, 0, false);
}
