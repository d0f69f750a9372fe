namespace Tumbleway.Game;

/// <summary>Advertises a pet that the player hasn't got, each day another one.</summary>
public sealed class UIModelLevelMapHelper : Component
{
    public UIModelHelper m_model = null!;

    public IPayData? m_payData { get; private set; }

    /// <summary>To the pet, and back to the same map.</summary>
    public void OnClickUnlock()
    {
        if (m_payData is PetAttribute pet)
        {
            LevelMapUI.Visit(back => UIPet.Show(back, pet.m_Config.index));
        }
    }

    protected override void Activated()
    {
        m_payData = DayDraw.Pick(GameHelper.getListAvailableUnlock(PetManager.instance));
        Owner.Active = m_payData is not null;
        m_model.init(m_payData?.Iitem);
    }
}
