namespace Tumbleway.Game;

/// <summary>How a time-travel road ends: by itself, at an exit joined to its entrance, or at an exit at the road's end.</summary>
public enum TimeTravelExitType
{
    默认,
    进出口相连,
    出口在道路尽头,
}
