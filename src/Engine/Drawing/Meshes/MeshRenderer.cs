namespace Tumbleway.Engine;

/// <summary>Draws a mesh where its object stands. Renderers with the same mesh and material cost one draw call together.</summary>
public class MeshRenderer : Renderer
{
    /// <summary>Setting it sets the mesh.</summary>
    [Authored]
    public BasicShape Shape
    {
        get;
        set => (field, Mesh) = (value, BasicMeshes.Of(value) ?? Mesh);
    }

    public Mesh? Mesh { get; set; }

    /// <summary>The model whose distance decides between this mesh and its other version, if it has one.</summary>
    public Model? Versions { get; set; }

    public bool IsFarVersion { get; set; }

    internal override bool HasAnythingToDraw => Mesh is { Triangles.IsEmpty: false };

    /// <param name="reach">The share of the model's far distance up to which its full version is the right one.</param>
    internal bool IsRightVersionFor(Vector3 eye, float reach = 1) => Versions is null || Versions.IsFarFrom(eye, reach) == IsFarVersion;

    protected override Bounds MeasureBounds() => (Mesh?.Bounds ?? default).Transformed(Owner.ToWorld);
}
