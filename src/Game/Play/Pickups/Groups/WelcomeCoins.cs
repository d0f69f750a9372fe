namespace Tumbleway.Game;

/// <summary>The first coins of an endless run: they lie on the quiet street between the podium and the first obstacles.</summary>
public static class WelcomeCoins
{
    private const float FirstMetre = 16;
    private const int Rows = 4;
    private const int CoinsInRow = 4;
    private const float CoinGap = 2.6f;
    private const float RowGap = 11;
    private const float Height = 1.1f;
    private const float SecondsKept = 15;

    /// <summary>The hero's first steps tell where the road goes.</summary>
    public static IEnumerator<Wait> Lay(PlayerControl hero)
    {
        yield return Wait.Until(() => hero.playerTrackInfo is { curGround: not null });
        var place = new EnemyTrackInfo();
        place.Clone(hero.playerTrackInfo!);
        MovementBehaviour.MoveForward(place, FirstMetre);
        for (var coin = 1; coin <= Rows * CoinsInRow && place.curGround is not null; coin++)
        {
            PickupSpawn.LayCoin(place.GetCurrentPosition() + Vector3.UnitY * Height, hero.Owner.Rotation)?.RemoveAfter(SecondsKept);
            MovementBehaviour.MoveForward(place, coin % CoinsInRow == 0 ? RowGap : CoinGap);
        }
    }
}
