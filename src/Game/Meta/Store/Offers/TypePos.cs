namespace Tumbleway.Game;

/// <summary>The changes of screen at which an offer can come up.</summary>
public enum TypePos
{
    None = 0,
    LoadingToCover = 1,
    CoverToHub = 2,
    HubToPet = 3,
    HubToMech = 4,
    HubToReady = 5,
    PauseToHub = 6,
    RunToRevive = 7,
    ReviveToResult = 8,
    ResultToHub = 9,
    HubToCover = 10,
    TaskRelease = 11,
}
