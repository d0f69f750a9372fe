namespace Tumbleway.Game;

/// <summary>How an obstacle moves.</summary>
public enum ObstacleType
{
    静态障碍, // not at all
    两点移动, // between two points
    原地漂浮, // floats in place
    曲线移动, // along a spline
    积木动画, // assembles from building blocks
    折线移动, // along a broken line
    多功能, // by a list of steps
}

/// <summary>Who passes an obstacle untouched.</summary>
public enum TriggerType
{
    普通, // nobody
    上跳, // a jumping runner
    下滑, // a rolling runner
}

/// <summary>What a contact with an obstacle does.</summary>
public enum TriggerResult
{
    角色受伤, // hurts, and goes away
    生成物体, // turns into another object
    点击击飞, // flies away when tapped
    碰撞击飞, // flies away when touched
    加速, // speeds the runner up
    弹跳, // bounces the runner
    收集, // is collected
    生成收集物组, // turns into pickups
    不销毁加角色受伤, // hurts, and stays
    复活销毁加角色受伤, // takes all hearts, and is cleared at the revival
    中毒, // gives a debuff
    道路弯曲, // bends the road
    减速, // slows the runner down
    打击BOSS, // is thrown at a boss
    播放屏幕特效, // splashes the screen
    主角跟随, // carries the hero
    结束游戏, // ends the race
    无结果, // nothing
}

/// <summary>When an obstacle sounds.</summary>
public enum ObstacleAudioType
{
    无, // never
    无限循环, // all the time
    动画触发, // with a clip
    碰撞触发, // on contact
    距离触发, // by distance, which is silent too
}
