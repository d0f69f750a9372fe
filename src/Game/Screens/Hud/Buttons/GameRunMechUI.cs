namespace Tumbleway.Game;

/// <summary>The button of the first mech by itself, for an overlay without the other skills. None has it.</summary>
public sealed class GameRunMechUI : Component
{
    public GameRunSkillButton m_skillButton = null!;

    public void Show()
    {
        Owner.Active = true;
        var first = MechManage.instance.getMechByItemId((int)ItemIDCustom.Mech);
        m_skillButton.init(first, first?.skillID ?? -1);
    }

    public void Hide() => Owner.Active = false;
}
