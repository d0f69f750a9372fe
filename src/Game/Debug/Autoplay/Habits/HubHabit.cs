namespace Tumbleway.Game;

/// <summary>Collects what waits, goes shopping when there is something to wish for, and starts with a hero who may run.</summary>
public sealed class HubHabit() : Habit(UIMain.c_name)
{
    private static readonly string[] DoorsWithPrizes = ["Goals", "PlayTime"];

    public override string? NextPress() =>
        DoorsWithPrizes.FirstOrDefault(IsCalling) is { } door ? door
        : Wish.Next() is not null && UIMain.IsPastFirstLesson ? "Upgrades"
        : UIMain.instance!.Carousel.m_roleAttr.isGet() ? null
        : "Next";

    private static bool IsCalling(string door) =>
        UIMain.IsPastFirstLesson && World.Find(door)?.Get<HubDoor>() is { Owner.IsActiveInWorld: true, HasNews: true };
}
