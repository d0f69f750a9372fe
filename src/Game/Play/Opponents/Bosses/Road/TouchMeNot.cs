namespace Tumbleway.Game;

/// <summary>
/// On what goes off when it is slashed, and is harmless if one lets it come. It takes a heart, but never the last one: fights are won by
/// pressing, and won well by looking.
/// </summary>
public sealed class TouchMeNot : Component
{
    private const int LastHeart = 1;

    // One that gives time comes slowly, and can be slashed only when the advice has been read.
    private const float SlowHaste = 0.6f;
    private const float ReadingSeconds = 1.2f;

    /// <summary>Whether one is on its way, and can be slashed.</summary>
    public static bool IsComing => coming is { Exists: true, Owner.Active: true } ball && ball.Owner.Get<BossTroop>() is { IsAlive: true };

    private static TouchMeNot? coming;

    public static bool IsOnTarget(Shape target) => target.Owner.GetInParents<TouchMeNot>() is not null;

    /// <param name="haste">Measured by what the first boss throws.</param>
    /// <param name="givesTime">To read the advice.</param>
    public void Fly(float haste = 1, bool givesTime = false) => Owner.Require<ThrowItemFlyToPlayer>().Init(
        delayTime: 0, atk: 0, points: 1, givesTime ? haste * SlowHaste : haste, givesTime ? ReadingSeconds : 0);

    /// <summary>A slash.</summary>
    public void OnHurt(int damage)
    {
        if (PlayerControl.Instance is { character.healthy.HealthyValue: > LastHeart })
        {
            GameEventDispatcher.dispatcherEvent(this, new CharacterGetHurtEvent(1));
        }
    }

    protected override void Activated()
    {
        coming = this;
        GameRunBossUI.instance.OrNull()?.Advise("RunLetItCome");
    }

    protected override void Destroyed() => coming = coming == this ? null : coming;
}
