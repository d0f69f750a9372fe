namespace Tumbleway.Game;

/// <summary>Merges the many small meshes of a piece of scenery into one when it is created.</summary>
public sealed class CombineBuildMaterial : Component
{
    public bool combinePrefab;

    private List<MeshRenderer> Parts =>
        Owner.GetAllInChildren<MeshRenderer>(includeInactive: true).FindAll(part => part.Owner != Owner && part.Mesh is not null);

    /// <summary>The parts keep their objects and shapes; only their own drawing stops.</summary>
    public void CombineWithLightMap()
    {
        if (Parts.FindAll(part => part.IsOn && part.Owner.Active) is [_, ..] parts)
        {
            Owner.GetOrAdd<MeshRenderer>().Mesh = MeshMerger.Merge(parts, Owner);
            GetChildMaterial();
            parts.ForEach(part => part.IsOn = false);
        }
    }

    public void GetChildMaterial()
    {
        if (Parts is [var first, ..])
        {
            Owner.Get<MeshRenderer>()?.Material = first.Material;
        }
    }

    /// <summary>Undoes the merge.</summary>
    public void ResetChildMaterial()
    {
        Owner.Get<MeshRenderer>()?.Mesh = null;
        Parts.ForEach(part => part.IsOn = true);
    }

    protected override void Created()
    {
        if (combinePrefab)
        {
            CombineWithLightMap();
        }
    }
}

/// <summary>Draws all that stands still below an object as one mesh for each material.</summary>
public sealed class StaticBatchingChildrens : Component
{
    /// <summary>The object comes batched already.</summary>
    public bool isBatched;

    protected override void Created()
    {
        if (isBatched)
        {
            return;
        }
        var parts = Owner.GetAllInChildren<MeshRenderer>().FindAll(part => part.Mesh is not null);
        foreach (var alike in parts.GroupBy(part => part.Material))
        {
            var batch = new SceneObject("Batch", Owner).Add<MeshRenderer>();
            (batch.Mesh, batch.Material) = (MeshMerger.Merge(alike, batch.Owner), alike.Key);
            foreach (var part in alike)
            {
                part.IsOn = false;
            }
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
            Log.Info($"创建新组:{group.Name}");
            foreach (var piece in alike)
            {
                piece.SetParent(group);
                Log.Info($"把对象'{piece.Name}'放进组'{group.Name}'中");
            }
            if (group.Children.Count > 1)
            {
                group.Add<CombineMeshes>();
            }
        }
        RemoveNow();
    }
}
