namespace Tumbleway.Game;

/// <summary>How a bonus is written: not at all, as a plain number, or as a percentage.</summary>
public enum AdditionType
{
    NONE = 0,
    NUMBIC = 1,
    Rate = 2,
}
