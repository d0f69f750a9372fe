namespace Tumbleway.Game;

/// <summary>Turns to the hero whom the wish is about, buys, and leaves when nothing more can be paid.</summary>
public sealed class UpgradeHabit() : Habit(UIRoleUpgrade.c_name)
{
    public override string NextPress() => Wish.Next() switch
    {
        null => "Back",
        var wish when wish.Hero != UIRoleUpgrade.instance!.m_roleAttr => "HeroCard/Next",
        { PowerUp: { } type } => $"{type}/Buy",
        _ => "Select",
    };
}
