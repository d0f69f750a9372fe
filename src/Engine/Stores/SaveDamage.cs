namespace Tumbleway.Engine;

/// <summary>What the last start found of the player's values.</summary>
public enum SaveDamage
{
    None,

    /// <summary>The file was damaged, but everything could be had back.</summary>
    Mended,

    /// <summary>Some values are older than they should be, or gone.</summary>
    Lost,
}
