namespace Tumbleway.Game;

/// <summary>Collects what waits, goes shopping when there is something to wish for, and starts with a hero who may run.</summary>
public sealed class HubHabit() : Habit(UIMain.c_name)
{
    private static readonly string[] DoorsWithPrizes =
        ["Chests", "SignIn", "DailyVideo", "Jigsaw", "Goals", "PlayTime", "SuperGift", "LuckWheel", "Eggs", "Pets", "Store", "Stall", "VipWeek", "VipClub"];

    private static HubDoors Doors => UIMain.instance!.Buttons.Doors;

    public override string? NextPress() =>
        DoorsWithPrizes.Select(door => Doors.WayTo(door, HasPrize)).FirstOrDefault(way => way is not null) is { } way ? way.Name
        : Doors.HasOpenTray ? "Close"
        : RankPrizes.IsDue && UIMain.instance!.Buttons.Record.Active ? "Record"
        : ChestBoxManager.instance.HasLocked && Doors.At(HubPlace.Chests) is not null ? "Chests"
        : Wish.Next() is not null && UIMain.IsPastFirstLesson ? "Upgrades"
        : UIMain.instance!.Carousel.m_roleAttr.isGet() ? null
        : "Next";

    /// <summary>A few spins a day are enough, and the VIP week's videos are watched where they earn something else as well.</summary>
    private static bool HasPrize(HubDoor door) => door.HasNews || (door.AsksForVideo && door switch
    {
        LuckWheelDoor => DataController.instance.TodayLottertTimes == 0,
        VipWeekDoor => false,
        _ => true,
    });
}
