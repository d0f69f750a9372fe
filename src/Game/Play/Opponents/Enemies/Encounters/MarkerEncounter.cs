namespace Tumbleway.Game;

/// <summary>
/// An encounter at the enemy's marker. The way there takes it as long as the hero needs, by whatever way it comes onto the road.
/// </summary>
public abstract class MarkerEncounter(EnemyBase enemy) : EnemyAttackBehaviour(enemy)
{
    private float heroIsShort;

    protected EnemyControl marker { get; private set; } = null!;

    public override void MoveStateLogic()
    {
        ApplyStateLogic(EnemySpeed);
        Enemy.Face(marker.needFaceToPlayer ? FacingHero : target - trans.Position);
    }

    /// <param name="heroIsShort">Metres that the hero still has to the marker when the enemy is there.</param>
    protected void HeadFor(EnemyControl marker, float speed, float[] backDistance, float heroIsShort = 0)
    {
        (this.marker, this.heroIsShort, target, meetSpeed) = (marker, heroIsShort, marker.Owner.Position, speed);
        SetPush(backDistance);
        speedMultiple = SpeedFor(moveType == MoveType.曲线移动
            ? CurveLength + Vector3.Distance(end, target)
            : Vector3.Distance(start, target));
    }

    protected void SetOut() => ChangeTo(moveType == MoveType.直线移动 ? EnemyState.Run : EnemyState.Move);

    protected override void MoveStateFinished()
    {
        if (moveType == MoveType.抛物线)
        {
            speedMultiple = SpeedFor(Vector3.Distance(end, target));
        }
        ChangeTo(EnemyState.Run);
    }

    private float SpeedFor(float way) => marker.LeadOnHero - heroIsShort is > 1 and var distance ? way / distance : way;
}
