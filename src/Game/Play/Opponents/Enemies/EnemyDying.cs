namespace Tumbleway.Game;

/// <summary>
/// An enemy's last moments: it is knocked back in its death clip, ends as its kind does, fades and goes back to the pool.
/// </summary>
internal sealed class EnemyDying(EnemyBase enemy)
{
    private const float ProbeHeight = 3;
    private const float ProbeLength = 100;

    private string clip = "";
    private int fadeId;
    private float slideLength;
    private float clipLength;
    private float time;
    private bool isAfterClip;
    private bool isFading;
    private bool hasLanded;
    private bool isDropping;

    private EnemyDeadAttribute? Fade => enemy.deadAttribute.ElementAtOrDefault(fadeId);

    /// <summary>The way in which a hit throws an enemy: out of the hero's face, wherever the hero looks.</summary>
    private static Vector3 Away => PlayerControl.Instance is not { Owner.Forward: var forward } ? Vector3.UnitZ
        : HeroDistances.IsRunAfterLevel ? -forward : forward;

    public void Forget()
    {
        (isAfterClip, isFading, hasLanded) = (false, false, false);
        foreach (var fade in enemy.deadAttribute)
        {
            fade.Reset();
        }
    }

    public void Begin()
    {
        (isAfterClip, isFading, hasLanded, time) = (false, false, false, 0);
        enemy.Face(-Away);

        // Over a gap it would fall for ever.
        isDropping = enemy.needDropToGroundWhenDie
            && Probe.Down(enemy.Owner.Position + Vector3.UnitY * ProbeHeight, out _, ProbeLength, Layer.Ground);
        var clips = isDropping ? enemy.Fly_deadClip : enemy.deadClip;
        clip = clips.Length > 0 ? Chance.Pick(clips) : "";
        clipLength = clip == "" ? 0 : enemy.ani[clip]?.Length ?? 0;
        slideLength = EnemyControl.GetEnemyDeadBackData(enemy.enemyDeadBack, clip);
        if (clipLength == 0)
        {
            return;
        }
        enemy.ani.Restart(clip);
        if (isDropping)
        {
            enemy.checkGround = true;
            if (enemy.AfterDeadTwitchClip != "")
            {
                enemy.ani.Queue(enemy.AfterDeadTwitchClip);
            }
        }
    }

    public void Step()
    {
        if (isAfterClip)
        {
            FadeAway();
        }
        else if (!IsClipUnderWay())
        {
            isAfterClip = true;
            fadeId = enemy.InitAfterDead();
        }
    }

    private bool IsClipUnderWay()
    {
        var isSliding = time < clipLength;
        if (isSliding)
        {
            Slide();
        }
        if (!isDropping || clipLength == 0)
        {
            return isSliding && enemy.ani.IsPlaying(clip);
        }
        if (!hasLanded && enemy.hadFallOnGround)
        {
            hasLanded = true;
            if (enemy.FallOnGroundClip != "")
            {
                enemy.ani.Restart(enemy.FallOnGroundClip);
            }
        }
        return !hasLanded || (enemy.FallOnGroundClip != "" && enemy.ani.IsPlaying(enemy.FallOnGroundClip));
    }

    /// <summary>Quick at first, and at rest when the clip ends.</summary>
    private void Slide()
    {
        var step = MathF.Min(Clock.Delta, clipLength - time);
        var left = clipLength - time;
        enemy.Owner.Position -=
            enemy.Owner.Forward * slideLength * (2 * step * left - step * step) / (clipLength * clipLength);
        time += step;
        enemy.UpdateDeadTime(time, clipLength);
    }

    private void FadeAway()
    {
        if (!isFading)
        {
            if (!enemy.UpdateAfterDead())
            {
                return;
            }
            isFading = true;
            Fade?.ShowDeadEffect();
        }
        if (Fade is null || Fade.UpdateDeadEffect())
        {
            enemy.Recycle();
        }
    }
}
