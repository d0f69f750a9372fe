namespace Tumbleway.Game;

/// <summary>A field of Tock's Spinner, anticlockwise from the top: a row of "LuckWheelConfig".</summary>
public sealed class LuckWheelConfig
{
    [RowId]
    public int id;
    [Names<Item>] public int itemID;
    public int itemNum;

    /// <summary>Its chance, measured against the sum of all.</summary>
    public int itemWeight;
}
