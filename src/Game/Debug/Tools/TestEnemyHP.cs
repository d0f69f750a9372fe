namespace Tumbleway.Game;

/// <summary>Hit points for the enemies of single levels, in place of those of the road, for trying levels out.</summary>
public sealed class TestEnemyHP : Component
{
    public List<TestEnemyHPConfig> testEnemyHPCfgs = [];

    public static TestEnemyHP? instance { get; private set; }

    /// <summary>One blow is enough for everybody.</summary>
    public static bool IsWeak { get; set; }

    public static int PointsOf(EnemyControlData enemy)
    {
        var rules = instance.OrNull()?.testEnemyHPCfgs.Find(rules => rules.UseTest && rules.levelId == LevelModelManager.Instance?.levelID);
        return IsWeak ? 1
            : rules is null || enemy.UseSelfHPConfig ? enemy.HP
            : (int)(rules.HP * (enemy.enemyId >= 1 && enemy.enemyId <= rules.EnemyHPScale.Count ? rules.EnemyHPScale[enemy.enemyId - 1] : 1));
    }

    protected override void Created()
    {
        instance = this;
        Owner.SurvivesSceneLoads = true;
    }
}

[Inline]
public sealed class TestEnemyHPConfig
{
    public int levelId;
    public bool UseTest;
    public float HP;

    /// <summary>Multiplies the points, by the enemy's id from 1.</summary>
    public List<float> EnemyHPScale = [];
}
