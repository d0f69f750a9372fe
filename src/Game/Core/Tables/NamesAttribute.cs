namespace Tumbleway.Game;

/// <summary>
/// Says that a field holds the id of a row, or several parted by signs: of an <see cref="Item"/>, a <see cref="PayConfigItem"/>,
/// a <see cref="LangVersionItem"/> (any text that the player reads), any other record of a table, or a <see cref="Sprite"/>.
/// On a parameter it makes the method a text operation, whose literals are looked for in the code. <see cref="ContentCheck"/>
/// finds what has no row.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Parameter)]
public class NamesAttribute(Type row) : Attribute
{
    public Type Row => row;
}

/// <inheritdoc/>
public sealed class NamesAttribute<TRow>() : NamesAttribute(typeof(TRow));
