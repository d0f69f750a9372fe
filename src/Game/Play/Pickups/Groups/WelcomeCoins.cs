namespace Tumbleway.Game;

/// <summary>
/// The first coins of an endless run, or of a level in which nobody waits: they lie on the quiet street between the podium and the
/// first obstacles, and lead from lane to lane. Who hasn't learnt yet to change lanes finds all of them ahead.
/// </summary>
public sealed class WelcomeCoins
{
    private const float FirstMetre = 16;
    private const int CoinsInRow = 4;
    private const float CoinGap = 2.6f;
    private const float RowGap = 11;
    private const float Height = 1.1f;
    private const float SecondsKept = 15;

    private static readonly int[] LanesOfRows = [0, 1, 0, -1];

    private readonly List<PickupSpawn> coins = [];
    private readonly EnemyTrackInfo place = new();
    private readonly KeptRoutine laying;
    private readonly Action<PickupSpawn> forget;

    public WelcomeCoins(GroundManager road) => (laying, forget) = (new(road, LayAll()), coin => coins.Remove(coin));

    public void Lay() => laying.Restart();

    /// <summary>They go with the street on which they lie.</summary>
    public void Clear()
    {
        laying.Stop();
        while (coins is [.., var last])
        {
            last.OnContackPleb();
            coins.Remove(last);
        }
    }

    private IEnumerable<Wait> LayAll()
    {
        // The hero's first steps tell where the road goes.
        yield return Wait.Until(static () => PlayerControl.Instance is { playerTrackInfo.curGround: not null });
        var hero = PlayerControl.Instance!;
        place.Clone(hero.playerTrackInfo!);
        MovementBehaviour.MoveForward(place, FirstMetre);
        var laneWidth = TutorialManager.instance is { isTutorial: true } ? 0 : hero.roadWidth;
        for (var number = 0; number < LanesOfRows.Length * CoinsInRow && place.curGround is not null; number++)
        {
            var toLane = hero.Owner.Right * LanesOfRows[number / CoinsInRow] * laneWidth;
            if (PickupSpawn.LayCoin(place.GetCurrentPosition() + toLane + Vector3.UnitY * Height, hero.Owner.Rotation) is { } coin)
            {
                coins.Add(coin);
                coin.SetClearFare(forget);
                coin.RemoveAfter(SecondsKept);
            }
            MovementBehaviour.MoveForward(place, (number + 1) % CoinsInRow == 0 ? RowGap : CoinGap);
        }
    }
}
