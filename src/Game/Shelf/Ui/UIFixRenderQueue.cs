namespace Tumbleway.Game;

/// <summary>Keeps the shared material of its object at one place in the drawing order.</summary>
public sealed class UIFixRenderQueue : Component
{
    public int renderQueue = 3010;
    public bool runOnlyOnce;

    protected override void Step()
    {
        Owner.Get<Renderer>()?.Material.Queue = renderQueue;
        IsOn = !runOnlyOnce;
    }
}
