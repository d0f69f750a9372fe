namespace Tumbleway.Game;

/// <summary>Where the opponent of a duel stands.</summary>
public sealed class EnemyTurnBasedControl : PlanMarker<EnemyTurnBasedControlData>
{
    private EnemyTurnBased? m_enemyTurnedBased;

    /// <returns>The opponent, who is made at the first call. Null if the pools have none, which is reported.</returns>
    public EnemyTurnBased? CreateInstanceEnemy()
    {
        if (m_enemyTurnedBased is not null || GetData() is not { } data)
        {
            return m_enemyTurnedBased;
        }
        var id = data is { isRandomEnemy: true, enemyIDs: [_, ..] ids } ? Chance.Pick(ids) : data.enemyID;
        if (SpawnManager.Instance?.GetSpawnObject(SpawnType.小怪, id) is not { } body)
        {
            Log.ErrorOnce($"There is no opponent {id} for the duel at '{Owner.Path}'.");
            return null;
        }
        body.SetPose(Owner.Position, Owner.Rotation);
        body.Active = true;
        m_enemyTurnedBased = body.Require<EnemyTurnBased>();
        m_enemyTurnedBased.Marker = this;
        m_enemyTurnedBased.initData(data);
        return m_enemyTurnedBased;
    }

    protected override void Deactivated()
    {
        if (m_enemyTurnedBased?.Marker == this)
        {
            SpawnManager.instance.OrNull()?.Pools.ReturnIfLent(m_enemyTurnedBased.Owner);
        }
        m_enemyTurnedBased = null;
    }

    protected override void Step()
    {
        if (m_enemyTurnedBased is null && PlayerControl.Instance is { } hero
            && hero.Owner.IsNear(Owner.Position, ObstacleGroup.ShowDistance))
        {
            CreateInstanceEnemy();
        }
    }
}
