using System.Buffers;
using SharpGLTF.Schema2;
using SharpGLTF.Validation;

namespace Tumbleway.Engine;

/// <summary>
/// The nodes, meshes and skins of a .glb file. A material's name picks the file of that name in content/Materials;
/// without one, nodes whose names start with "Glow" shine by themselves and all others have the toy look.
/// </summary>
public sealed class ModelFile : IAsset<ModelFile>
{
    public const string Extension = ".glb";

    /// <summary>By their shape: many models are there in several colours.</summary>
    private static readonly Dictionary<int, WeakReference<Mesh>> Shapes = [];

    private readonly Dictionary<MeshPrimitive, Mesh> meshes = [];

    private ModelFile(string path, ModelRoot file)
    {
        Path = path;
        List<Node> order = [.. (file.DefaultScene ?? file.LogicalScenes[0]).VisualChildren];
        for (var i = 0; i < order.Count; i++)
        {
            order.AddRange(order[i].VisualChildren);
            Check(order.Count <= file.LogicalNodes.Count, "its nodes form a circle");
        }

        Nodes = [.. order.Select(node => ReadNode(node, order))];
        meshes.Clear();
    }

    public string Path { get; }

    /// <summary>Parents come before their children.</summary>
    public IReadOnlyList<ModelNode> Nodes { get; }

    public static ModelFile? Load(string path) => Content.Load<ModelFile>(path);

    /// <summary>Reads a file for nothing, on any thread: the first reading of all takes a fifth of a second longer.</summary>
    public static void WarmUp(string path)
    {
        var file = ModelRoot.ParseGLB(Content.ReadBytes(path, Extension)!, new ReadSettings { Validation = ValidationMode.Skip });
        ReadMesh(file.LogicalMeshes[0].Primitives[0]);
    }

    static ModelFile? IAsset<ModelFile>.Read(string path)
    {
        if (Content.FindFile(path, Extension) is not { } name)
        {
            return null;
        }

        // Models come and go all the time, and each file would leave a large array behind.
        using var file = File.OpenRead(name);
        var bytes = ArrayPool<byte>.Shared.Rent((int)file.Length);
        try
        {
            file.ReadExactly(bytes, 0, (int)file.Length);
            var whole = new ArraySegment<byte>(bytes, 0, (int)file.Length);
            return new(path, ModelRoot.ParseGLB(whole, new ReadSettings { Validation = ValidationMode.Skip }));
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(bytes);
        }
    }

    private static void Check(bool holds, string complaint)
    {
        if (!holds)
        {
            throw new InvalidDataException(complaint);
        }
    }

    private static ModelSkin ReadSkin(Skin skin, List<Node> order)
    {
        Check(skin.JointsCount <= SkinnedMeshRenderer.MaxBones, $"it has more than {SkinnedMeshRenderer.MaxBones} bones");
        var joints = Enumerable.Range(0, skin.JointsCount).Select(skin.GetJoint).ToArray();
        int[] bones = [.. joints.Select(joint => order.IndexOf(joint.Joint))];
        Check(!bones.Contains(-1), "a bone is not part of the scene");
        return new(bones, [.. joints.Select(joint => FileAxes.ToWorld(joint.InverseBindMatrix))]);
    }

    private static Material MaterialOf(Node node, MeshPrimitive part)
    {
        if (part.Material?.Name is { } name && Material.Load($"Materials/{name}") is { } named)
        {
            return named;
        }

        return Material.Require(node.Name?.StartsWith("Glow") == true ? "Materials/Glow" : "Materials/Toy");
    }

    private static Mesh ReadMesh(MeshPrimitive part)
    {
        var positions = part.GetVertexAccessor("POSITION") ?? throw new InvalidDataException("a mesh has no positions");
        var mesh = new Mesh(part.LogicalParent.Name ?? "");
        mesh.SetPositions([.. positions.AsVector3Array().Select(FileAxes.ToWorld)]);
        var triangles = ReadTriangles(part, positions.Count);
        Check(!triangles.ContainsAnyExceptInRange(0, mesh.VertexCount - 1), "a triangle has a corner that isn't there");
        Check(mesh.VertexCount <= Mesh.MostCorners, $"a mesh has more than {Mesh.MostCorners} corners");
        mesh.SetTriangles(triangles);
        mesh.SetTextureCoordinates(part.GetVertexAccessor("TEXCOORD_0")?.AsVector2Array().ToArray());
        mesh.SetColours([.. part.GetVertexAccessor("COLOR_0")?.AsColorArray(defaultW: 0).Select(Colour.FromVector) ?? []]);
        if (part.GetVertexAccessor("NORMAL") is { } normals)
        {
            mesh.SetNormals([.. normals.AsVector3Array().Select(FileAxes.ToWorld)]);
        }
        else
        {
            mesh.RecalculateNormals();
        }

        if (part.GetVertexAccessor("JOINTS_0") is { } bones && part.GetVertexAccessor("WEIGHTS_0") is { } shares)
        {
            mesh.SetWeights([.. bones.AsVector4Array().Zip(shares.AsVector4Array(), (a, b) => new BoneWeights(a, b))]);
            Check(mesh.Weights.Length == mesh.VertexCount, "not every corner has bones");
        }

        return mesh;
    }

    private static int[] ReadTriangles(MeshPrimitive part, int vertexCount)
    {
        Check(part.DrawPrimitiveType == PrimitiveType.TRIANGLES, "a mesh isn't made of triangles");
        var corners = part.IndexAccessor?.AsIndicesArray();
        var triangles = new int[(corners?.Count ?? vertexCount) / 3 * 3];
        for (var i = 0; i < triangles.Length; i += 3)
        {
            (triangles[i], triangles[i + 1], triangles[i + 2]) = (Corner(i), Corner(i + 2), Corner(i + 1));
        }

        return triangles;

        int Corner(int place) => corners is { } indexes ? (int)indexes[place] : place;
    }

    private ModelNode ReadNode(Node node, List<Node> order)
    {
        var pose = node.LocalTransform.GetDecomposed();
        var surfaces = node.Mesh?.Primitives.Select(part => new ModelSurface(MeshOf(part), MaterialOf(node, part)));
        return new(
            node.Name ?? "Node", order.IndexOf(node.VisualParent),
            FileAxes.ToWorld(pose.Translation), FileAxes.ToWorld(pose.Rotation), pose.Scale,
            [.. surfaces ?? []], node.Skin is null ? null : ReadSkin(node.Skin, order));
    }

    private Mesh MeshOf(MeshPrimitive part) => meshes.GetValueOrDefault(part) ?? (meshes[part] = WithCommonShape(ReadMesh(part)));

    private static Mesh WithCommonShape(Mesh mesh)
    {
        var hash = mesh.HashContent();
        lock (Shapes)
        {
            if (!Shapes.TryGetValue(hash, out var entry) || !entry.TryGetTarget(out var twin) || !mesh.TryShareShapeOf(twin))
            {
                Shapes[hash] = new(mesh);
            }
        }

        return mesh;
    }
}
