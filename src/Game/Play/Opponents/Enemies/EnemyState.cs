namespace Tumbleway.Game;

/// <summary>What an enemy is doing. The positive ones belong to its kind.</summary>
public enum EnemyState
{
    None = 0,

    /// <summary>The entrance by which its kind is known.</summary>
    Action = 1,

    /// <summary>A barrel bursts with the mouse still in it.</summary>
    BarrelDead = 2,

    Move = -1,
    Run = -2,
    Hurt = -3,
    Dead = -4,
    Exit = -5,
    WaitAfterShow = -10,
}

/// <summary>How an enemy meets the hero. Road plans store the number.</summary>
public enum CrossType
{
    相遇, // comes towards the hero
    不相遇, // passes by
    追赶, // chases
    倒退, // backs away
    静止, // stands and waits
    防守, // belongs to the waves of a defend stop
}

/// <summary>The way by which an enemy comes onto the road.</summary>
public enum MoveType
{
    直线移动, // straight
    曲线移动, // curve
    抛物线, // thrown in an arc
}

/// <summary>A way that an enemy goes again and again while it waits.</summary>
public enum MovePathType
{
    无, // none
    两点移动, // between two points
    曲线移动, // along a curve
}
