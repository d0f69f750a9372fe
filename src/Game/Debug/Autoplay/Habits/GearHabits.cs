namespace Tumbleway.Game;

/// <summary>Looks round a screen that doesn't help a run much, buys nothing, and leaves.</summary>
public abstract class LeavingHabit(string panel, string wayOut) : Habit(panel)
{
    public override string NextPress() => wayOut;
}

/// <summary>Leafs to what it wants, buys it, and leaves when nothing more can be paid.</summary>
public abstract class ShelfHabit(string panel, string door) : Habit(panel)
{
    public override string NextPress() => Purchase ?? "Back";

    /// <summary>Null when there is nothing to buy here.</summary>
    protected string? Purchase =>
        GearWish.Next() is not { } wish || wish.Door != door ? null
        : UIManager.instance.GetPanel(Panel)!.Require<CollectionScreen>().Shown == wish.Goods ? wish.Press("Buy")
        : "Next";
}

/// <summary>Buys the next step of the one thing that a panel offers, if it would like to have it.</summary>
public abstract class OfferHabit(string panel) : Habit(panel)
{
    public override string NextPress() =>
        UIManager.instance.GetPanel(Panel)!.Require<SkillPanel>().Offered is var goods && GearWish.Wants(goods)
            ? GearWish.Press(goods, "Buy")
            : "Close";
}

public sealed class WingsHabit() : ShelfHabit(UIWing.c_name, "Wings");

/// <summary>Buys the board that it wants, or puts it together once all pieces are there.</summary>
public sealed class BoardsHabit() : Habit(UISkateboardUpgrade.c_name)
{
    public override string NextPress()
    {
        var screen = UISkateboardUpgrade.instance!;
        return GearWish.Next() is not { Door: "Boards" } wish ? "Back"
            : DataController.instance.SkateBoardMgr!.GetDataList()
                .FindIndex(board => board == wish.Goods) is var place && place == screen.CurIndex
                ? wish.Press(UISkateboardItem.IsReady((ISkateBoardUIData)wish.Goods) ? "Assemble" : "Buy")
            : $"List/{screen.m_SkateboardItemList[place].Owner.Name}";
    }
}

/// <summary>Leafs to the mech that it wants, as the page opens at one that the shown hero can ride, and buys it or its next level.</summary>
public sealed class MechHabit() : OfferHabit(UIMechSkillPush.c_name)
{
    public override string NextPress() =>
        GearWish.Next() is { Goods: MechConfig mech } && mech != UIMechSkillPush.instance!.Offered ? "Next" : base.NextPress();
}

/// <summary>Looks in on the throwers before the start.</summary>
public sealed class ReadyHabit() : Habit(UIReady.c_name)
{
    public override string? NextPress() => GearWish.Next() is { Door: "Ready" } wish ? wish.Press("Thrower") : null;
}

public sealed class BackpacksHabit() : ShelfHabit(UIBackpack.c_name, "Backpacks");

public sealed class CompanionsHabit() : ShelfHabit(UICompanionMain.c_name, "Companions");

public sealed class WingHeroHabit() : LeavingHabit(UIUniversalViewWing.c_nameWing, "Close");

public sealed class ThrowersHabit() : ShelfHabit(EquipmentUI.Name, "Ready");

public sealed class TricksHabit() : LeavingHabit(UIEquipmentSkill.c_name, "Close");

public sealed class SkillHabit() : OfferHabit(UIRoleSkill.c_name);

public sealed class StrengthenHabit() : LeavingHabit(UIStrenthen.c_name, "Close");

public sealed class PopUpHabit() : OfferHabit(UpgradeInGame.Name);
