namespace Tumbleway.Game;

/// <summary>Watches the day's videos, card by card.</summary>
public sealed class ShopHabit() : Habit(StoreUI.c_name)
{
    public override string NextPress() =>
        StoreUI.instance!.m_listStoreItem.Find(card => card.Watch.Interactable) is { } card ? $"{card.Owner.Name}/Watch" : "Close";
}

/// <summary>Spends its tokens.</summary>
public sealed class StallHabit() : Habit(ActiveUI.c_name)
{
    public override string NextPress() => ActiveUI.LoadGoods().Exists(goods => goods.IsAffordable) ? "Buy" : "Close";
}

/// <summary>Collects an earned VIP week. Its videos it watches where they earn something else as well.</summary>
public sealed class VipWeekHabit() : Habit(UIPackageNewSubScription.c_name)
{
    public override string NextPress() =>
        UIPackageNewSubScription.instance!.CollectBtn.Owner.IsActiveInWorld ? "Collect" : "Close";
}

/// <summary>Joins when it can, and collects the day's gift.</summary>
public sealed class VipClubHabit() : Habit(UIVIP.c_name)
{
    public override string NextPress() =>
        UIVIP.s_instance!.Collect.Owner.IsActiveInWorld ? "Collect"
        : GearWish.Next() is { Door: "VipClub" } wish ? wish.Press("Buy")
        : "Close";
}

public sealed class PackHabit() : LeavingHabit(UIPackageBasic.c_name, "Close");

public sealed class FragmentHabit() : LeavingHabit(UIMainFragment.c_name, "Close");
