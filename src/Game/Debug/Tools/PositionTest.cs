namespace Tumbleway.Game;

/// <summary>Tells in the log where its object stands whenever that becomes active.</summary>
public sealed class PositionTest : Component
{
    protected override void Activated() => Log.Info($"localposition: {Owner.LocalPosition}");
}
