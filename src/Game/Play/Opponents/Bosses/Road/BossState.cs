namespace Tumbleway.Game;

/// <summary>What a road boss is about, from its movie to its end.</summary>
internal enum BossState
{
    /// <summary>Its movie is still to come.</summary>
    空,

    /// <summary>Seen from close by.</summary>
    特写镜头,

    /// <summary>Comes nearer.</summary>
    移动到激活距离,

    /// <summary>Fights.</summary>
    正常,

    /// <summary>Flies back from the last blow.</summary>
    坠落,

    /// <summary>Falls asleep.</summary>
    死亡,

    /// <summary>Fades away.</summary>
    渐隐消失,

    /// <summary>Sleeps on the road until a closing scene finds it.</summary>
    睡着,
}
