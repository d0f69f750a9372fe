namespace Tumbleway.Game;

/// <summary>All run-data slots, by slot number.</summary>
public sealed class G_DataInfo
{
    public G_Data[] data { get; } = [.. Enumerable.Range(0, (int)G_DataType.Count + 1).Select(_ => new G_Data())];
}
