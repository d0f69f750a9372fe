namespace Tumbleway.Game;

/// <summary>
/// Leads a curious bot through the rest of the game between its runs: to the shelves, the map and its levels, races and duels.
/// </summary>
/// <param name="plays">Otherwise it only collects what lies about.</param>
public sealed class Outings(bool plays)
{
    private const float SecondsBetween = 120;

    /// <summary>The stalls beside the title. Each is the first now and then, while there are tickets.</summary>
    private static readonly string[] Stalls = ["StarWheel", "Cards"];

    private readonly string[] goals = plays ? ["Map", "Race", "Jigsaw", "Map", "Duels", "Title"] : ["Map", "Jigsaw", "Title"];
    private float next = SecondsBetween;
    private int count;
    private bool hasPlayed;
    private int stall;

    private static HubDoors Doors => UIMain.instance!.Buttons.Doors;

    /// <returns>A button's name; null if nothing draws it anywhere.</returns>
    public string? NextPress(string? panel)
    {
        hasPlayed |= panel == GameOverTurnBased.c_name;
        return panel == UIMain.c_name ? UIMain.IsPastFirstLesson ? GoShopping() ?? GoOut() : null
            : panel == UITurnBased.c_name && hasPlayed ? "Back"
            : LevelMapUI.Current is { } map && map.Owner.TemplateName == panel ? LookRound(map.Owner)
            : panel == SelectModelUI.c_name ? stall < Stalls.Length ? Stalls[(count / goals.Length + stall++) % Stalls.Length] : "Play"
            : panel == UI_ModelLevelShowPanel.c_name && plays ? "Start"
            : panel == UIReady.c_name && !plays && GearWish.Next() is not { Door: "Ready" } ? "Back"
            : panel is UIGameOver.c_name or PKGameOver.c_name && UniversalVideoManager.isAdsOpen(CommonVideoType.DoubleReward) ? "Double"
            : null;
    }

    /// <summary>
    /// First a kind of thing that it has none of, then heroes, then something new, then better power-ups, and then better gear.
    /// </summary>
    private static string? GoShopping()
    {
        if (GearWish.Next() is not { } gear
            || Wish.Next() is { } wish && gear.Longing >= (wish.PowerUp is null ? Longing.New : Longing.Better))
        {
            return null;
        }
        var shown = UIMain.instance!.Carousel.m_roleAttr;
        var isRightHero = gear.Bearer is { } bearer ? shown == bearer : shown.isGet();
        return isRightHero ? Doors.WayTo(gear.Door)?.Name : Doors.HasOpenTray ? null : "Next";
    }

    private string? GoOut()
    {
        if (Clock.RealTime < next)
        {
            return null;
        }

        var goal = goals[count % goals.Length];
        var way = Doors.WayTo(goal)?.Name;
        if (Doors.IsOneStepTo(goal) || (way is null && !Doors.HasOpenTray))
        {
            (next, hasPlayed, stall) = (Clock.RealTime + SecondsBetween, !plays, 0);
            count++;
        }
        return way;
    }

    private string LookRound(SceneObject map)
    {
        if (map.GetInChildren<RewardTimeItemButton>() is { m_isGet: true })
        {
            return "TimedGift";
        }
        if (map.GetInChildren<ButtonShipUI>() is { Call.IsOn: true })
        {
            return "Ship";
        }
        if (map.GetInChildren<MapCollection>() is { Call.IsOn: true })
        {
            return "TapBox";
        }
        if (map.GetAllInChildren<ModelLevelRewardButton>().Find(static gift => gift.Call.IsOn) is { } gift)
        {
            return $"Gifts/{gift.Owner.Name}";
        }
        if (Unfolding.Has("MapTasks") && TaskManager.instance.getCurrentTask().Exists(TasksHabit.CallsFor))
        {
            return "Tasks";
        }
        (var isDone, hasPlayed) = (hasPlayed, true);
        return isDone ? "Back" : "Onward";
    }
}
