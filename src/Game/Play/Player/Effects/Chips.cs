namespace Tumbleway.Game;

/// <summary>A burst of chips in the colours of what has broken.</summary>
public sealed class Chips : Component
{
    private const int Paints = 3;

    public void TakeColoursOf(SceneObject thing)
    {
        if (thing.GetInChildren<MeshRenderer>()?.Mesh is { VertexCount: > 0 } mesh && Owner.Get<ParticleEmitter>() is { } emitter)
        {
            emitter.Colours.Clear();
            for (var i = 0; i < Paints; i++)
            {
                emitter.Colours.Add(mesh.ColourAt(mesh.VertexCount * (2 * i + 1) / (2 * Paints)) with { A = 1 });
            }
        }
    }
}
