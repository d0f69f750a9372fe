namespace Tumbleway.Game;

/// <summary>Goes shopping when there is something to wish for, and starts with a hero who may run.</summary>
public sealed class HubHabit() : Habit(UIMain.c_name)
{
    public override string? NextPress() =>
        Wish.Next() is not null && UIMain.IsPastFirstLesson ? "Upgrades"
        : UIMain.instance!.Carousel.m_roleAttr.isGet() ? null
        : "Next";
}
