namespace Tumbleway.Game;

/// <summary>
/// Says that a field holds the id of a row, or several parted by signs: of an <see cref="Item"/>, a <see cref="PayConfigItem"/>,
/// a <see cref="LangVersionItem"/> (any text that the player reads), any other record of a table, a <see cref="Sprite"/>, or a
/// sound of the <see cref="SoundTable"/>. On a parameter that takes texts or sounds it has the literals of its callers looked for
/// in the code. <see cref="ContentCheck"/> finds what has no row.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Parameter)]
public class NamesAttribute(Type row) : Attribute
{
    public Type Row => row;
}

/// <inheritdoc/>
public sealed class NamesAttribute<TRow>() : NamesAttribute(typeof(TRow));
