namespace Tumbleway.Game;

/// <summary>Merges the many small meshes of a piece of scenery into one when it is created.</summary>
public sealed class CombineBuildMaterial : Component
{
    public bool combinePrefab;

    protected override void Created()
    {
        if (combinePrefab)
        {
            Owner.Add<CombineMeshes>();
        }
    }
}

/// <summary>A tool for once: sorts a road object's plain meshes into groups by name, and merges each group.</summary>
public sealed class CombineRoadMeshMaterialUtils : Component
{
    public void resetRoadChilds()
    {
        var pieces =
            Owner.Tree().Where(piece => piece != Owner && piece.Get<MeshRenderer>()?.Mesh is not null && piece.Get<Shape>() is null);
        foreach (var alike in pieces.GroupBy(piece => piece.Name).ToList())
        {
            var group = new SceneObject($"{alike.Key}_{Clock.Now}", Owner);
            foreach (var piece in alike)
            {
                piece.SetParent(group);
            }
            if (group.Children.Count > 1)
            {
                group.Add<CombineMeshes>();
            }
        }
        RemoveNow();
    }
}
