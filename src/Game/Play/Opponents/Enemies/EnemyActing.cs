namespace Tumbleway.Game;

/// <summary>What an enemy plays and does in each state that its kind leaves to it.</summary>
internal sealed class EnemyActing(EnemyBase enemy)
{
    private const float Fade = 0.15f;
    private const int None = -1;

    private readonly EnemyDying dying = new(enemy);
    private int hurtId = None;
    private float standTime;
    private bool isStanding;

    private ClipPlayer Clips => enemy.ani;
    private EnemyLogicBase Encounter => enemy.enemyLogic;
    private bool IsInHurtClip => hurtId != None && Clips.IsPlaying(enemy.hurtClip[hurtId]);

    /// <param name="ownClips">Those that only its kind plays, by who plays them.</param>
    public void CheckClips(IEnumerable<(ClipPlayer Player, string Clip)> ownClips)
    {
        string[] shared =
        [
            enemy.moveClip, enemy.runClip, enemy.attackClip, enemy.exitClip, enemy.waitAfterShowClip, .. enemy.standClip,
            .. enemy.hurtClip, .. enemy.deadClip, enemy.Fly_leftHurtClip, enemy.Fly_rightHurtClip, enemy.Fly_AttackClip,
            .. enemy.Fly_deadClip, enemy.AfterDeadTwitchClip, enemy.FallOnGroundClip,
        ];
        foreach (var (player, clip) in shared.Select(clip => (Clips, clip)).Concat(ownClips))
        {
            if (clip != "" && player[clip] is null)
            {
                Log.ErrorOnce($"The enemy '{enemy.Owner.TemplateName}' has no clip '{clip}'.");
            }
        }
    }

    public void Forget()
    {
        (hurtId, standTime, isStanding) = (None, 0, false);
        dying.Forget();
    }

    public void Enter(EnemyState state)
    {
        switch (state)
        {
            case EnemyState.WaitAfterShow:
                Clips.Play(enemy.waitAfterShowClip == "" ? enemy.runClip : enemy.waitAfterShowClip, Fade);
                break;
            case EnemyState.Exit:
                Clips.Play(enemy.exitClip == "" ? enemy.runClip : enemy.exitClip, Fade);
                break;
            case EnemyState.Dead:
                dying.Begin();
                break;
            case EnemyState.Hurt when enemy.hurtClip.Length > 0 && !IsInHurtClip:
                hurtId = Chance.Range(0, enemy.hurtClip.Length);
                Clips.Restart(enemy.hurtClip[hurtId]);
                Encounter.InitHurtState(Clips[enemy.hurtClip[hurtId]]?.Length ?? 0);
                break;
            case EnemyState.Run:
                Encounter.InitRunState();
                if (!Stand())
                {
                    Clips.Play(enemy.runClip, Fade);
                }
                break;
            case EnemyState.Move:
                Encounter.InitMoveState();
                Clips.Play(Encounter.moveType == MoveType.抛物线 ? enemy.moveClip : enemy.runClip);
                break;
        }
    }

    public void GoOn(EnemyState state)
    {
        switch (state)
        {
            case EnemyState.WaitAfterShow:
                (Encounter as DefendEnemyLogic)?.WaitAfterShowStateLogic();
                break;
            case EnemyState.Exit:
                (Encounter as DontMeetEnemyLogic)?.ExitStateLogic();
                break;
            case EnemyState.Dead:
                dying.Step();
                break;
            case EnemyState.Hurt:
                Encounter.HurtStateLogic(isFinish: !IsInHurtClip);
                break;
            case EnemyState.Run:
                Encounter.RunStateLogic();
                if (isStanding && !Clips.IsPlaying() && (standTime += Clock.Delta) >= enemy.Marker.standDelay)
                {
                    Stand();
                }
                break;
            case EnemyState.Move:
                Encounter.MoveStateLogic();
                break;
        }
    }

    /// <returns>Whether it has stand clips of its own to play.</returns>
    public bool Stand()
    {
        standTime = 0;
        return isStanding = Encounter is StaticEnemyLogic standing && standing.PlayStands();
    }
}
