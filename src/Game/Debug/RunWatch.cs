namespace Tumbleway.Game;

/// <summary>Follows the runs from outside, and keeps the figures of the latest after the game has cleared them.</summary>
public sealed class RunWatch
{
    /// <summary>The panels with the results of races and duels.</summary>
    public static IReadOnlyList<string> OtherResults { get; } =
        [PKGameOver.c_name, GameOverTurnBased.c_name, UITurnBasedVSWin.c_name, UITurnBasedVSFailure.c_name];

    public int Distance { get; private set; }
    public int Score { get; private set; }
    public int Coins { get; private set; }

    /// <summary>Of an endless run or a mission level.</summary>
    public bool ShowsResult => UIGameOver.instance is { IsLive: true } || UIGameResult.instance is { IsLive: true };

    /// <summary>Of a race or a duel as well.</summary>
    public bool ShowsAnyResult => ShowsResult
        || OtherResults.Any(static name => UIManager.instance.OrNull()?.GetPanel(name) is { Active: true });

    public void Step()
    {
        if (DynamicData.RunDistance > 0)
        {
            (Distance, Score, Coins) = ((int)DynamicData.RunDistance, (int)DynamicData.RunScore, GameDataManager.getVali(PickUpType.Coin));
        }
    }
}
