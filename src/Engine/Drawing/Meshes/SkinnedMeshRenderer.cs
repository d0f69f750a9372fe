namespace Tumbleway.Engine;

/// <summary>Draws a mesh whose corners follow bones, which are ordinary scene objects.</summary>
public sealed class SkinnedMeshRenderer : MeshRenderer
{
    /// <summary>As many as every graphics card has room for.</summary>
    public const int MaxBones = 64;

    public List<SceneObject> Bones { get; set; } = [];

    public ModelSkin? Skin { get; set; }

    /// <summary>From the mesh's space to where a bone holds it now.</summary>
    public Matrix4x4 PoseOf(int bone) => Skin!.InverseRestPoses[bone] * Bones[bone].ToWorld;

    /// <summary>The resting mesh, carried by the first bone. Limbs may reach out of it.</summary>
    protected override Bounds MeasureBounds() =>
        Bones.Count == 0 || Mesh is null ? base.MeasureBounds() : Mesh.Bounds.Transformed(PoseOf(0));
}
