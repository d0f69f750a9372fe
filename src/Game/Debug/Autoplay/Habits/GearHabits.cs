namespace Tumbleway.Game;

/// <summary>Looks round a screen that doesn't help a run much, buys nothing, and leaves.</summary>
public abstract class LeavingHabit(string panel, string wayOut) : Habit(panel)
{
    public override string NextPress() => wayOut;
}

public sealed class WingsHabit() : LeavingHabit(UIWing.c_name, "Back");

public sealed class BoardsHabit() : LeavingHabit(UISkateboardUpgrade.c_name, "Back");

public sealed class BackpacksHabit() : LeavingHabit(UIBackpack.c_name, "Back");

public sealed class CompanionsHabit() : LeavingHabit(UICompanionMain.c_name, "Back");

public sealed class WingHeroHabit() : LeavingHabit(UIUniversalViewWing.c_nameWing, "Close");

public sealed class ThrowersHabit() : LeavingHabit(EquipmentUI.Name, "Back");

public sealed class TricksHabit() : LeavingHabit(UIEquipmentSkill.c_name, "Close");

public sealed class SkillHabit() : LeavingHabit(UIRoleSkill.c_name, "Close");

public sealed class StrengthenHabit() : LeavingHabit(UIStrenthen.c_name, "Close");

public sealed class PopUpHabit() : LeavingHabit(UpgradeInGame.Name, "Close");
