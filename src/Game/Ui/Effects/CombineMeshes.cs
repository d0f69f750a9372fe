namespace Tumbleway.Game;

/// <summary>Merges the meshes below it into one of its own when it is created, and destroys the objects that held them.</summary>
public sealed class CombineMeshes : Component
{
    public void disableThis() => IsOn = false;

    public void ableThis() => IsOn = true;

    /// <summary>Gives its own renderer the material of the first one below it.</summary>
    public void GetChildMaterial()
    {
        if (Owner.GetAllInChildren<MeshRenderer>() is [_, var second, ..])
        {
            Owner.Get<MeshRenderer>()?.Material = second.Material;
        }
    }

    /// <summary>Merges now. The component removes itself afterwards.</summary>
    public void CombineWithLightMap()
    {
        var parts = Owner.GetAllInChildren<MeshRenderer>().FindAll(part => part.Owner != Owner && part.Mesh is not null);
        if (parts.Count == 0)
        {
            return;
        }

        var whole = Owner.GetOrAdd<MeshRenderer>();
        (whole.Mesh, whole.Material) = (MeshMerger.Merge(parts, Owner), parts[0].Material);

        // With a shape of its own the object is only there to be touched.
        whole.IsOn = Owner.Get<Shape>() is not (BoxShape or MeshShape);
        parts.ForEach(part => part.Owner.DestroyNow());
        RemoveLater();
    }

    protected override void Created()
    {
        if (IsOn)
        {
            CombineWithLightMap();
        }
    }
}
