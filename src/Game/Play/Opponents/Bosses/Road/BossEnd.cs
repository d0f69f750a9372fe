namespace Tumbleway.Game;

/// <summary>
/// How a road boss ends: the last blow throws it back, and it falls asleep where it lies. There a closing scene finds it; without one
/// it fades away.
/// </summary>
internal sealed class BossEnd(BossControl boss)
{
    private const float Shake = 0.12f;

    /// <summary>Where its chest comes down.</summary>
    private static readonly Vector3 AtItsSide = new(4.6f, 0, 5);

    private readonly HeldBreath lastBlow = new();
    private Tumble? fall;
    private float fadeTimer;

    private static PlayerControl Hero => PlayerControl.Instance!;

    public void Begin(Vector3 landing)
    {
        MusicManager.instance?.PlayTouchEnemyDie(boss.hurtSoundId);
        boss.anim.Speed = 0;
        boss.body?.Flinch(strength: 2.4f);
        boss.crowd?.Cheer(1, isLoud: true);
        CameraFollow.Instance?.ShakeCamera(4 * Shake, 4 * Shake);
        lastBlow.Begin(boss.lastBlowTimescale, boss.lastBlowSeconds);
        fall = new Tumble(boss.Owner.Position, landing);
    }

    public BossState Step(BossState state)
    {
        lastBlow.Step();
        return state switch
        {
            BossState.坠落 => Fall(),
            BossState.死亡 when !lastBlow.IsHeld => FallAsleep(),
            BossState.渐隐消失 => Fade(),
            _ => state,
        };
    }

    /// <summary>The last blow doesn't hold time up any longer.</summary>
    public void BreatheOut() => lastBlow.End();

    private BossState Fall()
    {
        boss.Owner.Position = fall!.Step(out var hasBounced);
        if (hasBounced)
        {
            boss.body?.Flinch(strength: 2);
            PassingEffect.Show(boss.landingEffect, parent: null, boss.Owner.Position);
            CameraFollow.Instance?.ShakeCamera(2 * Shake, Shake);
        }
        if (!fall.IsOver)
        {
            return BossState.坠落;
        }
        boss.dieEffect?.Active = true;
        boss.anim.Speed = 1;
        boss.anim.Restart(boss.dieAni, fade: 0.2f);
        return BossState.死亡;
    }

    private BossState FallAsleep()
    {
        if (GameSpecialScene.Ahead is not null)
        {
            FreeRoad(staysAsleep: true);
            return BossState.睡着;
        }
        if (boss.anim.IsPlaying(boss.dieAni) && boss.anim.Current!.Time < boss.anim.Current.Length)
        {
            return BossState.死亡;
        }
        fadeTimer = boss.bossDieFadeTime;
        return BossState.渐隐消失;
    }

    private BossState Fade()
    {
        fadeTimer -= Clock.Delta;
        boss.body?.Fade(1 - Maths.Clamp01(fadeTimer / boss.bossDieFadeTime));
        if (fadeTimer <= 0)
        {
            FreeRoad(staysAsleep: false);
        }
        return BossState.渐隐消失;
    }

    private void FreeRoad(bool staysAsleep)
    {
        EnemyManager.Instance?.ClearEnemy();
        MusicManager.instance?.Run.EndFight(winsLevel: staysAsleep);
        if (staysAsleep)
        {
            PickupSpawn.HideAll(); // nothing hangs at the feet of who sleeps there
        }
        BossPrize.Give(boss.Owner, AtItsSide);
        PassingEffect.Show(boss.fireworks, parent: null, Hero.Owner.Position + Hero.Owner.Forward * boss.fireworksAhead);
        BossControl.instance = null;
        BossControl.Bar?.Hide();
        if (DefendEnemyStop.Current is { } stop)
        {
            stop.Release();
        }
        else if (Hero.isStopRun)
        {
            HeroHold.RunOn(Hero);
        }
        if (staysAsleep)
        {
            BossControl.Asleep = boss;
            boss.view?.Owner.Active = false;
        }
        else
        {
            boss.Owner.Destroy();
        }
    }
}
