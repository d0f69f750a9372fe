namespace Tumbleway.Game;

// Records store some of these by member name: the names are part of the file format.

/// <summary>What starts a moving obstacle.</summary>
public enum ActiveType
{
    距离激活, // the distance
    触发器激活, // a trigger box
    关键帧激活, // a keyframe
    原点激活, // its origin
    无条件激活, // nothing: it moves from the start
}

/// <summary>The frame of a move: the world's or the obstacle's own.</summary>
public enum MoveSpaceType { 相对世界位置移动, 相对局部位置移动 }

/// <summary>Where the hero gets up again: in place or at a given point.</summary>
public enum ResurrectionType { 原地复活, 自定义点复活 }

/// <summary>What an obstacle is to computer runners: nothing, an obstacle or a prop.</summary>
public enum AIType { 忽略, 普通, 道具 }

/// <summary>Which clips an obstacle plays, and when.</summary>
public enum ObstacleAnimType
{
    无, // none
    待机循环, // idle loop
    待机循环加距离触发, // idle loop, then a clip by distance
    播放一次加距离触发, // one clip, then another by distance
    距离触发加待机循环, // a clip by distance, then the idle loop
    待机循环加碰撞触发, // idle loop, then a clip on contact
    随机动画, // random clips
    循环抵达目标点触发, // a loop, then a clip on arrival
    距离触发加循环抵达目标点静止, // a loop by distance, still on arrival
    距离触发加随机动画, // random clips by distance
    距离触发一个动画, // one clip by distance
    时间触发连环动画, // a chain of clips by time
    原点触发一个动画, // one clip at the origin
}

/// <summary>When an obstacle's effect plays: never, by distance or on contact.</summary>
public enum ParticleType { 无, 距离触发, 碰撞触发 }

/// <summary>No camera change, or one that is taken back by itself.</summary>
public enum CameraParamType { 无, 替换相机参数加自动恢复 }

/// <summary>A container moves between two points or along a curve.</summary>
public enum ObstacleContainerType { 两点移动, 曲线移动 }

/// <summary>An obstacle on a broken line throws its item or grabs it.</summary>
public enum BrokenLineOpenType { 扔物品, 抓物品 }

/// <summary>That item is an obstacle or a collectible; the values are their pool categories.</summary>
public enum BrokenLineSpawnType { 障碍物 = 54, 收集物 = 55 }

/// <summary>The next leg starts when the clip has played, or at the corner.</summary>
public enum BrokenLineType { 动画播放完触发, 折点触发 }

/// <summary>A walking loop alone, or with a keyframe clip.</summary>
public enum KeyframeAnimType { 行走循环, 行走循环加关键帧动画 }

/// <summary>An extra action runs at set-up or on activation.</summary>
public enum ObstacleMoreState { 初始化, 激活 }

/// <summary>What an extra action does with its object.</summary>
public enum ObstacleMoreItemType
{
    显示, // show
    隐藏, // hide
    移动, // move
    旋转, // turn
    动画, // play a clip
}

/// <summary>A debuff hits a rival runner or the hero.</summary>
public enum ObstacleDebuffType { NPC, 自己 }

/// <summary>The values of <see cref="WrapMode"/> under the names that road files give them.</summary>
public enum StoredWrapMode { Default = 0, Once = 1, Clamp = Once, Loop = 2, PingPong = 4, ClampForever = 8 }
