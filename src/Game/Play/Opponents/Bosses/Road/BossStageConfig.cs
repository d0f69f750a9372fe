namespace Tumbleway.Game;

/// <summary>What a road boss does. Templates name these.</summary>
public enum BossMotion
{
    冲过来攻击, // rushes in and strikes
    召小兵, // calls minions
    扔东西, // throws things
    逗弄, // throws what had better be left alone
}

public enum BossMotionExecuteType
{
    顺序, // in turn
    随机, // at random
}

/// <summary>What it does between two motions.</summary>
public enum BossMotionPassAction
{
    待机, // stands
    随机移动, // drifts to another place, and stands there
}

/// <summary>A stage of a fight with a road boss: what it does while it has more than a certain share of its points.</summary>
[Inline]
public sealed class BossStageConfig
{
    /// <summary>Below this share of its points the next stage begins. The last stage has 0.</summary>
    public float enterNextStageHpPercent;

    /// <summary>The tantrum with which the stage begins; it can't be hit meanwhile.</summary>
    public string enterClip = "";

    /// <summary>
    /// What the fight has done to it so far: its colour, what it shows in this stage, and the parts that it loses as it begins.
    /// </summary>
    public Colour heat = Colour.White;
    public SceneObject[] wears = [];
    public SceneObject[] loses = [];

    public BossMotion[] BossMotions = [];
    public BossMotionExecuteType ExecuteType;
    public BossMotionPassAction PassAction;
    public float idleTime = 1;
    public string idleAnim = "idle";
    public string moveAnim = "move";
    public float moveSpeed = 6;

    /// <summary>How far it drifts to the side and up, least and most.</summary>
    public Vector2 Move_Xrange = new(-3, 3);
    public Vector2 Move_Yrange;

    public string throwClip = "throw";
    public float throwTime = 0.5f;
    public Template? throwObj;
    public float throwAttackPoint = 1;
    public float throwObjHealth = 1;
    public Vector2 throwNumRange = new(1, 1);

    /// <summary>How quickly that flies, measured by what the first boss throws.</summary>
    public float throwHaste = 1;

    /// <summary>Seconds from one of them to the next; at 0 all fly at once.</summary>
    public float throwInterval;

    public Template? throwOutEffect;
    public SceneObject? throwObjShowPoint;

    public string summonClip = "summon";
    public float summonTime = 0.5f;
    public Template? enemyObj;
    public SceneObject[] summonPoses = [];
    public float enemyAttackPoint = 1;
    public float enemyHealth = 100;
    public float enemySpeed = 6;

    /// <summary>Metres before the hero at which it strikes.</summary>
    public float attackDistance = 8;

    public string rushClip = "rush";
    public float rushSpeed = 14;
    public string attackClip = "attack";
    public SceneObject? weakObj;

    // Shares of the strike's clip: while its weak spot shows, and when the blow lands.
    public float ShowWeakTime = 0.15f;
    public float CloseWeakTime = 0.85f;
    public float attackTime = 0.88f;
    public int attackPoint = 1;
    public int weakHP = 200;
    public string breakClip = "broken";
    public SceneObject? preEffect;
    public SceneObject? breakEffect;
}
