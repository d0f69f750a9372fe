namespace Tumbleway.Game;

/// <summary>Leads a curious bot through the rest of the game between its runs: to the shelves, the map and its levels, races and duels.</summary>
/// <param name="plays">Otherwise it only collects what lies about.</param>
public sealed class Outings(bool plays)
{
    private const float SecondsBetween = 150;

    private readonly string[] goals = plays ? ["Map", "Race", "Map", "Duels"] : ["Map"];
    private float next = SecondsBetween;
    private int count;
    private bool hasPlayed;

    private static HubDoors Doors => UIMain.instance!.Buttons.Doors;

    /// <returns>A button's name; null if nothing draws it anywhere.</returns>
    public string? NextPress(string? panel) =>
        panel == UIMain.c_name ? UIMain.IsPastFirstLesson ? GoShopping() ?? GoOut() : null
        : LevelMapUI.Current is { } map && map.Owner.TemplateName == panel ? LookRound(map.Owner)
        : panel == UI_ModelLevelShowPanel.c_name && plays ? "Start"
        : panel is UIGameOver.c_name or PKGameOver.c_name && UniversalVideoManager.isAdsOpen(CommonVideoType.DoubleReward) ? "Double"
        : null;

    /// <summary>First heroes, then something new, then better power-ups, and then better gear.</summary>
    private static string? GoShopping() =>
        GearWish.Next() is not { } gear || Wish.Next() is { } wish && (wish.PowerUp is null || gear.Reason != DealReason.Unlock) ? null
        : gear.Goods is MechConfig mech && UIMain.instance!.Carousel.m_roleAttr.mechConfig != mech ? Doors.HasOpenTray ? null : "Next"
        : Doors.WayTo(gear.Door)?.Name;

    private string? GoOut()
    {
        if (Clock.RealTime < next)
        {
            return null;
        }

        var goal = goals[count % goals.Length];
        var way = Doors.WayTo(goal)?.Name;
        if (way == goal || (way is null && !Doors.HasOpenTray))
        {
            (next, hasPlayed) = (Clock.RealTime + SecondsBetween, !plays);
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
        (var isDone, hasPlayed) = (hasPlayed, true);
        return isDone ? "Back" : "Onward";
    }
}
