namespace Tumbleway.Engine;

/// <summary>
/// Brings the nodes of a model file as child objects. A node named "Far" is the plain version, drawn instead of all the rest
/// at a distance.
/// </summary>
public sealed class Model : Component, IBuildsChildren
{
    private const string FarNode = "Far";

    public ModelFile? Source { get; set; }

    /// <summary>Takes the place of the file's own materials when the nodes are built.</summary>
    public Material? Material { get; set; }

    public bool CastsShadow { get; set; } = true;

    /// <summary>Metres from the camera beyond which the plain version is drawn, at the highest quality.</summary>
    public float FarDistance { get; set; } = 55;

    /// <summary>
    /// Draws all that belongs to the file by this object itself. Only for what stands in hundreds and whose parts neither have a place
    /// of their own nor move.
    /// </summary>
    public bool IsOnePiece { get; set; }

    /// <summary>The objects of the file's nodes are there, as they are in every copy.</summary>
    public bool IsBuilt { get; set; }

    /// <summary>A new object that shows a model file; null if there is no such file.</summary>
    public static SceneObject? Create(string path, SceneObject? parent = null)
    {
        if (ModelFile.Load(path) is not { } file)
        {
            return null;
        }

        var made = new SceneObject(Path.GetFileName(path), parent) { Layer = parent?.Layer ?? default };
        made.Add<Model>(model => model.Source = file).BuildChildren();
        return made;
    }

    public void BuildChildren()
    {
        if (Source is null || IsBuilt)
        {
            return;
        }

        IsBuilt = true;
        var objects = new List<SceneObject>(Source.Nodes.Count);
        foreach (var node in Source.Nodes)
        {
            if (IsOnePiece)
            {
                objects.Add(Owner);
                continue;
            }
            var child = new SceneObject(node.Name, node.Parent < 0 ? Owner : objects[node.Parent]) { Layer = Owner.Layer };
            child.SetLocalPose(node.Position, node.Rotation, node.Scale);
            objects.Add(child);
        }

        var hasVersions = Source.Nodes.Any(node => node.Name == FarNode);
        foreach (var (index, node) in Source.Nodes.Index())
        {
            var child = objects[index];
            foreach (var surface in node.Surfaces)
            {
                var renderer = node.Skin is { } skin && !surface.Mesh.Weights.IsEmpty
                    ? AddSkin(child, skin, objects)
                    : child.Add<MeshRenderer>();
                renderer.Mesh = surface.Mesh;
                renderer.Material = Material ?? surface.Material;
                renderer.CastsShadow = CastsShadow;
                renderer.Versions = hasVersions ? this : null;
                renderer.IsFarVersion = IsFar(node);
            }
        }
    }

    internal bool IsFarFrom(Vector3 eye, float reach) =>
        Vector3.Distance(Owner.Position, eye) > FarDistance * Quality.Current.DetailReach * reach;

    protected override void Created() => BuildChildren();

    private bool IsFar(ModelNode node) => node.Name == FarNode || (node.Parent >= 0 && IsFar(Source!.Nodes[node.Parent]));

    private static SkinnedMeshRenderer AddSkin(SceneObject child, ModelSkin skin, List<SceneObject> objects) =>
        child.Add<SkinnedMeshRenderer>(renderer => (renderer.Skin, renderer.Bones) = (skin, [.. skin.Bones.Select(bone => objects[bone])]));
}
