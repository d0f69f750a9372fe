using System.Globalization;

namespace Tumbleway.Game;

/// <summary>One level of one skateboard: a row of "SkateBoardLevel". A board's levels stand in ascending order.</summary>
public sealed class SkateBoardLevelData
{
    [RowId]
    public int Id;
    [Names<Item>] public int SkateId;

    /// <summary>From 1.</summary>
    public int Level;

    /// <summary>What the board adds: kinds and values such as "1_1.5;6_3".</summary>
    public string AttrStr = "";

    /// <summary>The price of coming here from the level below.</summary>
    [Names<PayConfigItem>] public int LevelUpPayID;

    /// <summary>The level that the board's knack shows.</summary>
    public int SpecialAttrLevel;

    private List<AttrData>? _attrs;

    public List<AttrData> GetAttrs() => _attrs ??= [.. AttrStr.Split(';').Select(AttrData.Parse).OfType<AttrData>()];

    public sealed record AttrData(int Id, float value)
    {
        public static AttrData? Parse(string text) =>
            text.Split('_') is [var id, var amount] && int.TryParse(id, out var kind)
                && float.TryParse(amount, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value)
                ? new AttrData(kind, value)
                : null;
    }
}
