namespace Tumbleway.Game;

public sealed class StreetMapHabit() : LeavingHabit("MapSunnyStreet", "Back");

public sealed class HarbourMapHabit() : LeavingHabit("MapWindyHarbour", "Back");

public sealed class SnowMapHabit() : LeavingHabit("MapSnowglobeValley", "Back");

public sealed class BiscuitMapHabit() : LeavingHabit("MapBiscuitCanyon", "Back");

public sealed class NightMapHabit() : LeavingHabit("MapLanternNight", "Back");

public sealed class CloudMapHabit() : LeavingHabit("MapCloudWorks", "Back");

public sealed class LevelPanelHabit() : LeavingHabit(UI_ModelLevelShowPanel.c_name, "Close");

public sealed class StaminaHabit() : LeavingHabit(UI_ModelLeveBuyPhysicalPanel.c_name, "Close");

public sealed class TasksHabit() : LeavingHabit(UITask.c_name, "Close");

/// <summary>Back to the map, from which it goes home.</summary>
public sealed class LevelResultHabit() : LeavingHabit(UIGameResult.c_name, "Map");
