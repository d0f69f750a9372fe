/*
 * Works out the skinned mesh's present pose on the processor, vertex by vertex, and gives it to a
 * trigger on the same object every refreshStep seconds.
 */
namespace Tumbleway.Game;

/// <summary>Keeps a trigger in the shape of an animated mesh. That is dear, so it is done only now and then.</summary>
public sealed class RealTimeMeshCollider : Component
{
    public float refreshStep = 0.7f;

    private float stepTime;
    private readonly Mesh surface = new();
    private Vector3[] posed = [];

    private MeshShape Trigger => field ??= Owner.Add<MeshShape>(shape => shape.IsTrigger = true);

    protected override void Step()
    {
        // Time is added before the mesh is looked for, so a mesh that appears late is handled at
        // once.
        if ((stepTime += Clock.Delta) < refreshStep || Owner.Get<SkinnedMeshRenderer>() is not { Mesh: { } mesh } skin)
        {
            return;
        }
        stepTime = 0;
        Array.Resize(ref posed, mesh.VertexCount);
        for (var i = 0; i < posed.Length; i++)
        {
            var corner = Vector3.Zero;
            for (var slot = 0; slot < 4; slot++)
            {
                var (bone, share) = mesh.Weights[i][slot];
                // Each of four bones places the vertex in the world, and their shares weigh the
                // results.
                corner += Vector3.Transform(mesh.Positions[i], skin.PoseOf(bone)) * share;
            }
            // The shape belongs to Owner, so its corners must be in Owner's space.
            posed[i] = Owner.PointToLocal(corner);
        }
        surface.SetPositions(posed);
        surface.SetTriangles(mesh.Triangles);
        Trigger.SetSurface(surface);
    }
}
