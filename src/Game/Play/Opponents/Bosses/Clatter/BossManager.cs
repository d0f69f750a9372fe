namespace Tumbleway.Game;

/// <summary>Brings Captain Clatter's boat onto a boss road: one at a time, and with a rest before the next.</summary>
public sealed class BossManager : OnlyOne<BossManager>
{
    /// <summary>Seconds between the end of a boss road and the next boss.</summary>
    public float BossCD = 10;

    private float endBossTime;
    private SceneObject? boat;

    /// <summary>A road boss is in play, and lets the hero go on when it is beaten.</summary>
    public static bool IsBossInPlay => BossControl.instance.OrNull() is not null;

    /// <summary>A boss has a face to show, even if it only says goodbye.</summary>
    public static bool IsBossInSight =>
        IsBossInPlay || BossControl.Asleep.OrNull() is not null || instance.OrNull()?.boat is not null
        || PlebManager.Instance.OrNull()?.Current.OrNull() is { Owner.Active: true };

    /// <summary>On such a road nothing may take the hero elsewhere.</summary>
    public static bool IsBossRoad => GroundManager.instance is { groundType: GroundType.Boss } || instance.OrNull()?.activeBoss is not null;

    public SceneObject? activeBoss { get; private set; }

    public void Init()
    {
        Clear();
        endBossTime = Clock.Time - BossCD - 1;
    }

    /// <summary>Whatever the run was doing, no boss outlasts it.</summary>
    public void Clear()
    {
        SpawnManager.Instance?.PutbackSpawnObject(activeBoss);
        activeBoss = boat = null;
        World.All<FriendsKick>().ForEach(static friends => friends.Owner.Active = false);
        MusicManager.instance?.Run.ForgetFight();
        BossMovie.instance.OrNull()?.Owner.DestroyNow();
        BossControl.instance.OrNull()?.Owner.DestroyNow();
        BossControl.Asleep.OrNull()?.Owner.DestroyNow();
    }

    /// <returns>Null while there is one, or so soon after the last.</returns>
    public SceneObject? CreateBoss(int id)
    {
        if (activeBoss is not null || Clock.Time - endBossTime <= BossCD)
        {
            return null;
        }
        activeBoss = boat = SpawnManager.Instance?.GetBossObject(id);
        if (activeBoss is null)
        {
            Log.ErrorOnce($"The pools have no boss {id}.");
        }
        return activeBoss;
    }

    /// <summary>The boss has left the scene, beaten or not.</summary>
    public void Forget(SceneObject boss) => (activeBoss, boat) = (activeBoss == boss ? null : activeBoss, boat == boss ? null : boat);

    /// <summary>The captain is beaten, and a level leads on to its line.</summary>
    public void EndBossRoad()
    {
        (activeBoss, endBossTime) = (null, Clock.Time);
        if (GroundManager.instance is { groundType: GroundType.Boss } road)
        {
            road.groundType = GroundType.Normal;
        }
        if (LevelModelManager.Instance is not null)
        {
            GameDataManager.addVal(G_DataType.Kill_NPC, 1);
        }
        PlayerFlags.instance?.beatBossCount += 1;
    }
}
