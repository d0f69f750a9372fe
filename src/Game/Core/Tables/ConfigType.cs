namespace Tumbleway.Game;

/// <summary>The kind of a configuration file, which decides its folder and extension.</summary>
public enum ConfigType
{
    NONE = 0,
    XML = 1,
    PARCEL = 2,
    TEXT = 3,
    IMAGE = 4,
}
