namespace Tumbleway.Game;

/// <summary>Stand-in: the fishing overlay's offer to go on. There is no fishing so far.</summary>
public static class GameFishContinueUI
{
    public static float s_time { get; set; }
}
