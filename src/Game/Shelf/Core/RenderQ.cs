namespace Tumbleway.Game;

/// <summary>Decides when its object is drawn among see-through things, and follows each change of that number.</summary>
public class RenderQ : Component
{
    public int renderQueue = 3100;

    /// <summary>The number that holds now.</summary>
    public int PrerenderQueue { get; private set; }

    protected virtual Material Changing => Renderer.OwnMaterial;

    protected Renderer Renderer => field ??= Owner.Require<Renderer>();

    protected override void Created() => PrerenderQueue = Renderer.OwnMaterial.Queue = renderQueue;

    protected override void Step()
    {
        if (renderQueue != PrerenderQueue)
        {
            PrerenderQueue = Changing.Queue = renderQueue;
        }
    }
}
