namespace Tumbleway.Game;

/// <summary>The levels of the quiet log that are switched on.</summary>
[Flags]
public enum PrintLogLevel
{
    NONE = 0,
    Debug = 1,
    Warining = 2,
    Error = 4,
    ALL = 7,
}
