namespace Tumbleway.Game;

/// <summary>Where a road boss comes onto the road, once the hero is there.</summary>
public sealed class BossObstacle : PlanMarker<BossData>
{
    public const string Folder = "Boss/Boss";

    /// <summary>Read ahead, so that the boss arrives without a stall, and let go with the piece.</summary>
    private readonly ContentHold content = new();
    private float showdelay;
    private bool needShow;

    private string Path => Folder + GetData()?.bossId;

    public void OnShowObstacles()
    {
        (IsOn, needShow) = (true, false);
        content.Keep<Template>(Path);
    }

    protected override void Deactivated() => content.LetGo();

    protected override void Step()
    {
        if (!Master.IsGameRun || GetData() is not { } data)
        {
            return;
        }
        if (BossControl.instance.OrNull() is not null)
        {
            IsOn = false;
        }
        else if (needShow && (showdelay -= Clock.Delta) <= 0)
        {
            IsOn = false;
            AddBossToScene(data);
        }
        else if (!needShow && CheckShow(data))
        {
            (needShow, showdelay) = (true, data.showDelay);
        }
    }

    /// <summary>In a chase the distance is measured along the road; elsewhere the hero must be close, as it counts squared.</summary>
    private bool CheckShow(BossData data) => PlayerControl.Instance?.Owner is { } hero
        && (HeroDistances.IsRunAfterLevel
            ? hero.LeadOf(Owner.Position) < data.activeDistance
            : Vector3.DistanceSquared(hero.Position, Owner.Position) < data.activeDistance);

    private void AddBossToScene(BossData data)
    {
        if (Content.Borrow<Template>(Path)?.Copy() is not { } thing)
        {
            Log.ErrorOnce($"找不到BOSS {data.bossId}: {Path}");
        }
        else if (thing.Get<BossControl>() is { } boss)
        {
            boss.Init(data);
        }
        else
        {
            Log.ErrorOnce($"找不到BOSS脚本 BossControl: {Path}");
            thing.Destroy();
        }
    }
}
