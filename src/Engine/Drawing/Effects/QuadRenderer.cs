namespace Tumbleway.Engine;

/// <summary>Builds its see-through squares anew for each camera. Those with one material are drawn together.</summary>
public abstract class QuadRenderer : Renderer
{
    protected QuadRenderer() => CastsShadow = false;

    protected override string DefaultMaterialPath => "Materials/Particle";

    internal abstract void AddQuads(QuadList quads, in CameraView view);
}
