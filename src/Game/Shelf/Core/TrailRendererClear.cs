namespace Tumbleway.Game;

/// <summary>Lets a reused object start without a streak back to where it was last.</summary>
public sealed class TrailRendererClear : Component
{
    protected override void Activated() => Owner.Get<Trail>()?.Clear();
}
