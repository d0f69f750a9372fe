namespace Tumbleway.Game;

/// <summary>The scene's road surfaces: each of its children carries one <see cref="TrackMaterial"/>.</summary>
public sealed class TrackMaterialFactory : Component
{
    private static TrackMaterialFactory? instance;
    private static bool initializedAtLeastOnce;

    public static TrackMaterialFactory? Instance
    {
        get
        {
            if (!IsAvailable() && !initializedAtLeastOnce)
            {
                Log.Error($"Missing Singleton '{nameof(TrackMaterialFactory)}'");
            }

            return instance;
        }
    }

    public static bool IsInitialized() => instance is { Exists: true };

    public static bool IsAvailable() => IsInitialized() || (instance = World.First<TrackMaterialFactory>()) is not null;

    /// <exception cref="InvalidOperationException">The scene has no such surface.</exception>
    public static TrackMaterial Require(TrackMaterialType type) =>
        Instance?.GetMaterial(type) ?? throw new InvalidOperationException($"The scene has no track material for {type}.");

    public static void Dispose()
    {
        if (IsInitialized())
        {
            instance!.Owner.Destroy();
        }

        instance = null;
    }

    /// <summary>Looks through the children each time, so that changes to them hold at once.</summary>
    public TrackMaterial? GetMaterial(TrackMaterialType materialType)
    {
        Dictionary<TrackMaterialType, TrackMaterial> materials = [];
        foreach (var child in Owner.Children)
        {
            if (child.Get<TrackMaterial>() is not { } material)
            {
                Log.Error($"The child '{child.Name}' doesn't contain an 'TrackMaterial' component");
            }
            else if (!materials.TryAdd(material.type, material))
            {
                Log.Error($"Duplicated track material type '{material.type}' in child '{child.Name}'");
            }
        }

        return materials.GetValueOrDefault(materialType);
    }

    protected override void Created()
    {
        if (IsInitialized() && instance != this)
        {
            Log.Error($"Two instances of the same singleton '{this}'");
            return;
        }

        instance = this;
        initializedAtLeastOnce = true;
    }
}
