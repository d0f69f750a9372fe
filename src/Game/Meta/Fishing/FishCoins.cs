/*
 * ShowNumberFlying starts a Fly routine for each coin, and these run side by side with their own
 * random size, place, hops and pauses, so the coins reach the counter at different moments.
 */
namespace Tumbleway.Game;

/// <summary>The coins of a catch: each springs out of the net, hops about, takes a breath and flies to the counter.</summary>
public sealed class FishCoins : Component
{
    public SceneObject Coin = null!;

    /// <summary>Where they are counted.</summary>
    public SceneObject Counter = null!;

    /// <summary>How far they lie apart, across and up.</summary>
    public Vector2 m_vec3RangeCoins = new(260, 160);
    public float m_coinsJumpPower = 90;
    public int m_coinsJumpNumJumpsMin = 1;
    public int m_coinsJumpNumjumpsMax = 3;
    public float m_coinsJumpDuration = 0.6f;
    public float m_coinMoveDelay = 0.3f;
    public float m_coinMoveDurationMin = 0.4f;
    public float m_coinMoveDurationMax = 0.7f;
    public float m_coinSizeMin = 0.7f;
    public float m_coinSizeMax = 1.2f;

    public void ShowNumberFlying(int number, SceneObject net)
    {
        // ImageRow.MostImages caps the coins, so a large catch shows fewer than its number; zero
        // or less shows none.
        for (var index = 0; index < Math.Min(number, ImageRow.MostImages); index++)
        {
            this.StartRoutine(Fly(net.Position, isFirst: index == 0));
        }
    }

    private IEnumerator<Wait> Fly(Vector3 from, bool isFirst)
    {
        var coin = GameHelper.InstantiateObject(Coin);
        coin.SetParent(Owner, keepWorldPose: false);
        coin.LocalScale = new(Chance.Range(m_coinSizeMin, m_coinSizeMax));
        // Up to half the range either way: 260 across gives -130 to 130 around the net.
        coin.Position = from + new Vector3(
            Chance.Range(-0.5f, 0.5f) * m_vec3RangeCoins.X, Chance.Range(-0.5f, 0.5f) * m_vec3RangeCoins.Y, 0);
        // The upper bound is left out of the draw, hence the + 1: 1 and 3 give 1, 2 or 3 hops.
        var hops = Chance.Range(m_coinsJumpNumJumpsMin, m_coinsJumpNumjumpsMax + 1);
        // The goal is the coin's own place, so it hops on the spot.
        yield return Wait.For(Tweens.Jump(coin, coin.LocalPosition, m_coinsJumpPower, hops, m_coinsJumpDuration));
        yield return Wait.Seconds(Chance.Range(0, m_coinMoveDelay));
        yield return Wait.For(
            Tweens.Move(coin, Counter.Position, Chance.Range(m_coinMoveDurationMin, m_coinMoveDurationMax)).Eased(Ease.InQuad));
        GameHelper.DestroyObject(coin, Coin);
        Counter.Get<Hop>()?.Play();
        // One sound for the whole catch, when coin 0 lands, which need not be the earliest
        // arrival.
        if (isFirst)
        {
            MusicManager.instance?.PlayFishCoin();
        }
    }
}
