namespace Tumbleway.Engine;

internal sealed record Condition(int Parameter, Func<float, bool> Holds);
