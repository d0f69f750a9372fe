namespace Tumbleway.Engine;

internal sealed record MachineParameter(string Name, bool IsTrigger, float Initial);
