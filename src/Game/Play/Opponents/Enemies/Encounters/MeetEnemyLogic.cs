namespace Tumbleway.Game;

/// <summary>Comes towards the hero, and times it so that both reach the marker at once.</summary>
public sealed class MeetEnemyLogic(EnemyBase enemy) : MarkerEncounter(enemy)
{
    public void Init(EnemyControl marker, MeetEnemyBaseData data)
    {
        HeadFor(marker, data.meetSpeed, data.backDistance);
        SetOut();
    }

    public override void InitRunState()
    {
        curState = EnemyState.Run;
        HeadForTarget();
        MakeUpOvershoot();
        ArmAttack();
    }

    public override void RunStateLogic()
    {
        RunToTarget();
        var toHero = (Hero.Owner.Position - trans.Position).Flat;
        if (Enemy.LookPlayer && Vector3.Dot(toHero, moveDir) > 0)
        {
            Enemy.Face(toHero);
        }
        UpdateAttack(target, isChase: false);
    }
}
