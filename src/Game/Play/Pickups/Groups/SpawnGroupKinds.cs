namespace Tumbleway.Game;

/// <summary>How a group was laid out.</summary>
public enum SpawnGroupType
{
    曲线, // along a curve
    手动, // by hand
}

/// <summary>What brings a group out.</summary>
public enum SpawnGroupTriggerType
{
    默认距离激活, // the usual distance
    自定义距离激活, // a distance of its own
    触发器激活, // its trigger box
}

/// <summary>How the pickups of a group appear.</summary>
public enum SpawnGroupShowType
{
    同时出现, // together
    顺序出现, // one by one
}

/// <summary>How each pickup of a group arrives.</summary>
public enum SpawnGroupEffectType
{
    原地生成, // in its place
    匀速下落, // dropped
    抛物线, // thrown
}
