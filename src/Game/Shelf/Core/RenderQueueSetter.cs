namespace Tumbleway.Game;

/// <summary>A <see cref="RenderQ"/> whose later changes can go to all who share the material.</summary>
public sealed class RenderQueueSetter : RenderQ
{
    public bool isSpine;

    protected override Material Changing => isSpine ? Renderer.Material : base.Changing;
}
