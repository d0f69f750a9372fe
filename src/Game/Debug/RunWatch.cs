namespace Tumbleway.Game;

/// <summary>Follows the runs from outside, and keeps the figures of the latest after the game has cleared them.</summary>
public sealed class RunWatch
{
    public int Distance { get; private set; }
    public int Score { get; private set; }
    public int Coins { get; private set; }
    public bool ShowsResult => UIGameOver.instance is { IsLive: true } || UIGameResult.instance is { IsLive: true };

    public void Step()
    {
        if (DynamicData.RunDistance > 0)
        {
            (Distance, Score, Coins) = ((int)DynamicData.RunDistance, (int)DynamicData.RunScore, GameDataManager.getVali(PickUpType.Coin));
        }
    }
}
