namespace Tumbleway.Engine;

/// <summary>A set of states of which one is current. The first state is where it starts.</summary>
internal sealed record MachineLayer(MachineState[] States, bool Adds);
