namespace Tumbleway.Game;

/// <summary>Stands in its place and plays; only a hit sets it running, towards a meeting with the hero.</summary>
public sealed class StaticEnemyLogic(EnemyBase enemy) : EnemyAttackBehaviour(enemy)
{
    private EnemyControl marker = null!;
    private readonly Excursion excursion = new();
    private Vector3 oriPos;

    /// <summary>It never leaves its place, so it needs no ground under it.</summary>
    public bool StaysForGood => meetSpeed == 0;

    /// <summary>Who isn't moved by a hit isn't turned by it either.</summary>
    protected override bool TurnsWhenHurt => Push != 0;

    public void Init(EnemyControl marker, StaticEnemyBaseData data)
    {
        (this.marker, oriPos) = (marker, trans.Position);
        excursion.Begin(marker);
        (target, meetSpeed, speedMultiple, moveDir) = (oriPos, data.meetSpeed, 0, trans.Forward);
        SetPush(data.backDistance);
        ChangeTo(EnemyState.Run);
    }

    public override void MoveStateLogic() { }

    public override void InitRunState()
    {
        curState = EnemyState.Run;
        if (speedMultiple != 0)
        {
            HeadForTarget();
        }
        ArmAttack();
    }

    public override void RunStateLogic()
    {
        if (speedMultiple == 0)
        {
            trans.Position = oriPos + excursion.Step(trans, marker.start);
            return;
        }
        RunToTarget();
        UpdateAttack(target, isChase: false);
    }

    /// <returns>Whether it stands and has clips for that.</returns>
    public bool PlayStands()
    {
        var isPlaying = false;
        foreach (var index in speedMultiple == 0 ? marker.standAniId : [])
        {
            if (Enemy.standClip.ElementAtOrDefault(index) is { } clip && Enemy.ani[clip] is not null)
            {
                if (isPlaying)
                {
                    Enemy.ani.Queue(clip);
                }
                else
                {
                    isPlaying = Enemy.ani.Restart(clip, fade: 0.1f);
                }
            }
        }
        return isPlaying;
    }

    protected override void MoveStateFinished() { }
}
