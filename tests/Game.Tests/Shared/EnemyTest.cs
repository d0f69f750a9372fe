namespace Tumbleway.Game.Tests;

/// <summary>A hero on an empty road, and means to put toys in the way.</summary>
public abstract class EnemyTest : HeroTest
{
    protected static EnemyManager Enemies => EnemyManager.Instance!;

    protected static IEnumerable<EnemyBase> InPlay => World.All<EnemyBase>().Where(enemy => enemy.Owner.IsActiveInWorld);

    /// <summary>A toy that stands some way ahead.</summary>
    protected static EnemyBase Meet(int toy, int hp = 100)
    {
        var marker = Put(
            toy, CrossType.静止, ahead: 40, data => (data.staticEnemy, data.HP) = (new() { meetSpeed = 0, backDistance = [0, 0] }, hp));
        RunUntil(() => marker.isCreated);
        return InPlay.Single(enemy => enemy.IsAlive);
    }

    protected static EnemyControl Put(int toy, CrossType meeting, float ahead, Action<EnemyControlData> set)
    {
        var place = new EnemyTrackInfo();
        place.Clone(Hero.playerTrackInfo!);
        MovementBehaviour.MoveForward(place, ahead);
        var piece = place.curGround!;
        var data = new EnemyControlData
        {
            enemyId = toy,
            crossType = (int)meeting,
            HP = 100,
            distance = ahead + 20,
            needCheckGround = true,
            curIndex = place.trackPoint.curIndex,
            deltaDistance = place.trackPoint.deltaDistance,
            localPosition = piece.Owner.PointToLocal(place.GetCurrentPosition()),
        };
        set(data);
        var marker = new SceneObject("Marker", piece.Owner).Add<EnemyControl>();
        ObstacleGroupTransition.TransEnemyControl(marker, data);
        marker.Init();
        return marker;
    }
}
