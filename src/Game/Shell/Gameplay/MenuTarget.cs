namespace Tumbleway.Game;

/// <summary>Where a return from a run leads.</summary>
public enum MenuTarget
{
    HubAfterResult = 0,
    HubAfterPause = 1,
    Activity = 2,
    Title = 3,

    /// <summary>The map of the mission levels, from which one goes back to the hub.</summary>
    Map = 5,
}
