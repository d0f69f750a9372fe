namespace Tumbleway.Game;

/// <summary>The page of the usage log on which something was spent. Named pages count on from 10001.</summary>
public enum LogPageId
{
    None = 10000,
}
