namespace Tumbleway.Game;

/// <summary>How a time-travel road ends.</summary>
public enum TimeTravelExitType
{
    默认, // by itself
    进出口相连, // at an exit that is joined to its entrance
    出口在道路尽头, // at an exit at the end of the road
}
