namespace Tumbleway.Game;

/// <summary>The look of obstacles and scenery: normal, under snow, or not chosen.</summary>
public enum BuildStyle
{
    普通, // normal
    雪地, // snow
    None,
}
