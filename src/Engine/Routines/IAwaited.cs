namespace Tumbleway.Engine;

/// <summary>Something under way that a routine can wait for.</summary>
public interface IAwaited
{
    bool IsDone { get; }
}
