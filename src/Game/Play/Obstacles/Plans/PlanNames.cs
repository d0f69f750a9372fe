namespace Tumbleway.Game;

/// <summary>What the children of obstacle and scenery plans are called. Tools and road files know them by these names.</summary>
public static class PlanNames
{
    public const string Container = "障碍组容器";
    public const string Coins = "金币";
    public const string Camera = "替换相机参数";
    public const string RandomProp = "随机道具";
    public const string RoadMode = "道路切换";
    public const string Story = "剧情";
    public const string Tutorial = "新手教学";
    public const string OverlaySwitch = "UI界面显示";
    public const string CameraShake = "震屏触发器";
    public const string PushItem = "游戏推送";
    public const string FlightSwitch = "飞行控制";
    public const string SpecialObject = "特殊指定";

    public const string Enemy = "怪物";
    public const string HeroStop = "主角停止点";
    public const string DuelEnemy = "回合制怪物";
    public const string DuelStop = "回合制停止点";

    public const string Pit = "死亡陷阱";
    public const string Blocker = "阻挡框";
    public const string LaneChange = "变道触发器";
    public const string RoadGuide = "道路引导";
}
