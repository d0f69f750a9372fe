namespace Tumbleway.Game;

/// <summary>No surface to see, but perhaps one to run on.</summary>
public sealed class TrackMeshGeneratorEmpty() : TrackMeshGenerator(TrackMeshGeneratorType.Empty)
{
    [DataSerializable(editorName = "需要碰撞盒")] public bool needCollider;

    protected override void GenerateMesh(MeshBuilder builder, TrackPoint[] points, TrackMaterial material)
    {
        for (int i = 0; needCollider && i < points.Length; i++)
        {
            var point = points[i];
            ColliderBuilder?.AddRow(RowKind.EmptyTrackCollider, i == 0,
                new(point.left), new(point.leftSegment), new(point.rightSegment), new(point.right));
        }
    }
}
