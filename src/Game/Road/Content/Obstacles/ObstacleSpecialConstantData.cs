namespace Tumbleway.Game;

/// <summary>A fixed obstacle that is placed by its template's name instead of taken from a pool.</summary>
public sealed class ObstacleSpecialConstantData : PlacedRecord
{
    public string? prefabName;
}

public sealed class ObstacleSpecialConstantFactory : DefaultDataSerializableFactory<ObstacleSpecialConstantData>;
