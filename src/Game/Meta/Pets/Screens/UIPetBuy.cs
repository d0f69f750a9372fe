namespace Tumbleway.Game;

/// <summary>Offers one pet for pet coins, away from the pets' own screen.</summary>
public sealed class UIPetBuy : SkillPanel<UIPetBuy>
{
    public const string c_name = "UIPetBuy";

    private PetAttribute m_payData = null!;
    private CallBack_Void_B? m_callback;

    public override IPayData Offered => m_payData;

    /// <param name="callback">Hears once whether the pet was unlocked.</param>
    public static void Show(PetAttribute pet, CallBack_Void_B? callback) => GameHelper.ShowPanelPoor<UIPetBuy>(c_name).init(pet, callback);

    public void init(PetAttribute pet, CallBack_Void_B? callback)
    {
        (m_payData, m_callback) = (pet, callback);
        Board.ShowModel(pet.Iitem, GameHelper.getRebornCount(pet));
        var wasMine = pet.isGet();
        Open(() => m_callback?.Invoke(!wasMine && pet.isGet()));
    }

    public override void OnClickBuy()
    {
        if (m_payData.UnlockTokens is not { } price)
        {
            base.OnClickBuy();
        }
        else if (m_payData.UnlockWithTokens())
        {
            OnClose();
        }
        else
        {
            TokenButtons.ShowMissing(price, OnClose);
        }
    }

    public override void Refresh()
    {
        base.Refresh();
        Board.Quick.Owner.Active = false;
        Board.Buy.Owner.Active = !m_payData.isGet();
        if (m_payData.UnlockTokens is { } price)
        {
            Board.Buy.OfferTokens(price, "KeyUnlockButton");
        }
        Board.Describe(m_payData.Iitem, GameHelper.getRebornCount(m_payData));
        Board.About.Text = m_payData.Skill?.Iitem.description ?? "";
        Board.Benefits.init(m_payData, GameHelper.getLevel(m_payData));
    }

    protected override void ShowExample() => init(PetManager.instance.getPetAttributeByIndex(2)!, null);
}
