namespace Tumbleway.Game;

/// <summary>How a group was laid out: along a curve or by hand.</summary>
public enum SpawnGroupType { 曲线, 手动 }

/// <summary>What brings a group out: the usual distance, a distance of its own, or its trigger.</summary>
public enum SpawnGroupTriggerType { 默认距离激活, 自定义距离激活, 触发器激活 }

/// <summary>Whether a group appears together or one by one.</summary>
public enum SpawnGroupShowType { 同时出现, 顺序出现 }

/// <summary>How each pickup of a group arrives: in its place, dropped, or thrown.</summary>
public enum SpawnGroupEffectType { 原地生成, 匀速下落, 抛物线 }
