namespace Tumbleway.Game;

/// <summary>Shows one interpolated chunk: its surface with a collider, its shoulders and its walls, each a child object.</summary>
public sealed class TrackChunkBehavior : Component
{
    private static readonly MeshBuilder meshBuilder = new();
    private static readonly MeshBuilder colliderMeshBuilder = new();

    /// <summary>It is built once, and its meshes may belong to other roads too.</summary>
    public bool IsLasting;

    private readonly List<SceneObject> otherGameObjects = [];
    private SceneObject? roadShoulder;
    private Mesh? colliderMesh;

    public TrackChunk? chunk { get; private set; }

    public TrackPoint[] trackPoints { get; private set; } = [];

    public TrackMaterial? trackMaterial { get; private set; }

    public SceneObject? trackObj { get; private set; }

    /// <summary>
    /// Builds the meshes, or builds them again in the same objects. The surface goes under <paramref name="model"/>.
    /// </summary>
    public void Init(TrackChunk chunk, TrackPointGenerator pointsGenerator, TrackChunk? lastChunk, SceneObject? model)
    {
        this.chunk = chunk;
        chunk.waypointModifier?.Modify(chunk);
        trackPoints = pointsGenerator.GeneratePoints(chunk.interpolatedWaypoints);
        trackMaterial = TrackMaterialFactory.Require(chunk.trackType);
        trackObj ??= NewPart(model ?? Owner, "Track");
        trackObj.Tag = "Track";
        if (trackPoints.Length < 2)
        {
            return;
        }

        BuildSurface(chunk.trackMeshGenerator, trackMaterial, lastChunk);
        var (left, right) = BuildShoulders(
            chunk.roadShoulderMeshGenerator as RoadShoulderMeshGeneratorDefult, trackMaterial, lastChunk);
        var sidewall = chunk.sidewallMeshGenerator;
        sidewall?.Offset(left, right);
        bool hasSidewall = sidewall is { type: not (SidewallMeshGeneratorType.None or SidewallMeshGeneratorType.Empty) };
        BuildPart(Owner, "Sidewall", hasSidewall ? sidewall : null, lastChunk);
        var extra = chunk.extraSidewallMeshGenerator;
        BuildPart(Owner, "Extra Sidewall", extra?.type == ExtraSidewallMeshGeneratorType.None ? null : extra, lastChunk);
    }

    public void AddGroundWave(Camera? mainCamera) => trackObj?.Add<GroundWave>().SetMainCamera(mainCamera);

    /// <summary>For a road that stays as it is: lets go of what its meshes were made from.</summary>
    public void ForgetPlan() => (chunk, trackPoints) = (null, []);

    /// <summary>Attaches an object that lives until <see cref="Clear"/>.</summary>
    public void AddSceneNode(SceneObject go)
    {
        go.SetParent(Owner);
        otherGameObjects.Add(go);
    }

    public void Clear()
    {
        otherGameObjects.FindAll(attached => attached.Exists).ForEach(attached => attached.Destroy());
        otherGameObjects.Clear();
    }

    protected override void Step() => trackMaterial?.DynamicMaterial();

    private static SceneObject NewPart(SceneObject parent, string name)
    {
        var part = new SceneObject(name, parent);
        part.Add<MeshRenderer>().CastsShadow = false;
        return part;
    }

    private static void MakeSolid(SceneObject part, Mesh? mesh)
    {
        part.Layer = Layer.Ground;
        part.GetOrAdd<MeshShape>().SetSurface(mesh);
    }

    private void BuildSurface(TrackMeshGenerator? generator, TrackMaterial material, TrackChunk? lastChunk)
    {
        colliderMeshBuilder.ReuseMesh(colliderMesh);
        generator?.SetColliderMeshCollider(colliderMeshBuilder);
        generator?.isGuided = chunk!.useSpline;
        var isOpen = material.isOpenRoadMaterial && generator is not TrackMeshGeneratorDefault3D;
        meshBuilder.SetTrackNormalEndpoints(trackPoints[0].normal, trackPoints[^1].normal);
        var mesh = Fill(trackObj!, generator, isOpen ? material.otherMaterial : material.material, lastChunk);
        colliderMesh = Finished(colliderMeshBuilder);
        MakeSolid(trackObj!, colliderMesh ?? mesh);
    }

    /// <summary>
    /// Lays each strip where the one before ended, and answers where the last ones end. All are one mesh, since a street has ten of them.
    /// </summary>
    private (Vector2 Left, Vector2 Right) BuildShoulders(
        RoadShoulderMeshGeneratorDefult? generator, TrackMaterial material, TrackChunk? lastChunk)
    {
        roadShoulder?.Active = generator is not null;
        if (generator is null)
        {
            return default;
        }

        var strips = roadShoulder ??= NewPart(Owner, "RoadShoulder");
        var renderer = strips.Get<MeshRenderer>()!;
        meshBuilder.ReuseMesh(renderer.Mesh);
        var ends = (AddSide(true, material.leftRoadShoulder), AddSide(false, material.rightRoadShoulder));
        Show(renderer, material.material);
        if (generator.needMeshCollider)
        {
            MakeSolid(strips, renderer.Mesh);
        }

        return ends;

        Vector2 AddSide(bool isLeft, RoadShoulderTextureAttribute[] attributes)
        {
            var offset = Vector2.Zero;
            for (int i = 0; i < attributes.Length; i++)
            {
                generator.SetRoadShoulderAttribute(isLeft, offset, i);
                generator.GenerateMesh(meshBuilder, trackPoints, material, lastChunk);
                offset += attributes[i].Reach;
            }

            return offset;
        }
    }

    /// <summary>Fills the child of that name, making it if need be; without a generator the child is put away.</summary>
    private SceneObject? BuildPart<TKind>(SceneObject parent, string name, ChunkMeshGenerator<TKind>? generator, TrackChunk? lastChunk)
        where TKind : struct, Enum
    {
        var part = parent.Child(name);
        if (generator is not null)
        {
            Fill(part ??= NewPart(parent, name), generator, trackMaterial!.material, lastChunk);
        }

        part?.Active = generator is not null;
        return part;
    }

    private Mesh? Fill<TKind>(SceneObject part, ChunkMeshGenerator<TKind>? generator, Material? material, TrackChunk? lastChunk)
        where TKind : struct, Enum
    {
        var renderer = part.Get<MeshRenderer>()!;
        meshBuilder.ReuseMesh(renderer.Mesh);
        generator?.GenerateMesh(meshBuilder, trackPoints, trackMaterial!, lastChunk);
        return Show(renderer, material);
    }

    private Mesh? Show(MeshRenderer renderer, Material? material)
    {
        renderer.Material = material ?? renderer.Material;
        return renderer.Mesh = Finished(meshBuilder);
    }

    private Mesh? Finished(MeshBuilder builder) =>
        builder.IsEmpty() ? null : IsLasting ? CommonMeshes.Share(builder.GetMesh()) : builder.GetMesh();
}
