namespace Tumbleway.Game;

/// <summary>The kind of value that a slot received last.</summary>
public enum G_ValueType
{
    Int = 0,
    Float = 1,
    String = 2,
    UnKnown = 3,
}
