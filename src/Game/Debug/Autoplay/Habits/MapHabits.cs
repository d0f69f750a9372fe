namespace Tumbleway.Game;

public sealed class StreetMapHabit() : LeavingHabit("MapSunnyStreet", "Back");

public sealed class HarbourMapHabit() : LeavingHabit("MapWindyHarbour", "Back");

public sealed class SnowMapHabit() : LeavingHabit("MapSnowglobeValley", "Back");

public sealed class BiscuitMapHabit() : LeavingHabit("MapBiscuitCanyon", "Back");

public sealed class NightMapHabit() : LeavingHabit("MapLanternNight", "Back");

public sealed class CloudMapHabit() : LeavingHabit("MapCloudWorks", "Back");

public sealed class LevelPanelHabit() : LeavingHabit(UI_ModelLevelShowPanel.c_name, "Close");

public sealed class StaminaHabit() : LeavingHabit(UI_ModelLeveBuyPhysicalPanel.c_name, "Close");

/// <summary>Accepts each task, and hands in what is done.</summary>
public sealed class TasksHabit() : Habit(UITask.c_name)
{
    public override string NextPress() => UITask.instance!.Task switch
    {
        { isFinish: true } => "HandIn",
        { isStart: false } => "Go",
        _ => TaskManager.instance.getCurrentTask().Exists(CallsFor) ? "Next" : "Close",
    };

    internal static bool CallsFor(TaskItem task) => task.isFinish || !task.isStart;
}

/// <summary>Back to the map, from which it goes home; first the hero gets a level that was wished for.</summary>
public sealed class LevelResultHabit() : Habit(UIGameResult.c_name)
{
    public override string NextPress() =>
        RoleManager.instance.getRoleAttr(RoleManager.instance.ICurrentID) is { } hero && GearWish.Wants(hero)
            ? GearWish.Press(hero, "Upgrade")
            : "Map";
}
