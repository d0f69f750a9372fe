namespace Tumbleway.Game;

/// <summary>Offers one pet for pet coins, away from the pets' own screen. Nothing opens it.</summary>
public sealed class UIPetBuy : SkillPanel<UIPetBuy>
{
    public const string c_name = "UIPetBuy";

    private const int BannerPosition = 1;

    /// <summary>An effect for each pet, shown before it; the last one is for all after it.</summary>
    public List<Template> m_listAnimatorSelect = [];

    /// <summary>Seconds until then.</summary>
    public List<float> m_listAnimatorSelectDelay = [];

    private PetAttribute m_payData = null!;
    private SceneObject? m_objectSelect;
    private CallBack_Void_B? m_callback;

    public override IPayData Offered => m_payData;

    /// <param name="callback">Hears once whether the pet was unlocked.</param>
    public static void Show(PetAttribute pet, CallBack_Void_B? callback)
    {
        GameHelper.ShowPanelPoor<UIPetBuy>(c_name).init(pet, callback);
        UniversalVideoManager.ShowBanner(BannerPosition);
    }

    public void init(PetAttribute pet, CallBack_Void_B? callback)
    {
        (m_payData, m_callback) = (pet, callback);
        Board.ShowModel(pet.Iitem, GameHelper.getRebornCount(pet));
        RefreshAnimationSelect(pet.m_Config.index - 1);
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
            TokenButtons.ShowMissing(price);
        }
    }

    public override void OnClose()
    {
        DestroyAnimationSelect();
        UniversalVideoManager.HideBanner();
        base.OnClose();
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
        Board.About.Text = m_payData.Deed;
        Board.Benefits.init(m_payData, GameHelper.getLevel(m_payData));
    }

    private void RefreshAnimationSelect(int index)
    {
        DestroyAnimationSelect();
        if (m_listAnimatorSelect is not [.., var last])
        {
            return;
        }
        var effect = m_listAnimatorSelect.ElementAtOrDefault(index) ?? last;
        this.RestartRoutine(ShowSelect(effect, m_listAnimatorSelectDelay.ElementAtOrDefault(index)));
    }

    private IEnumerator<Wait> ShowSelect(Template effect, float delay)
    {
        yield return Wait.Seconds(delay);
        var stage = Board.Model.Owner.Require<ModelView>().Stage;
        m_objectSelect = effect.Copy(stage);
        m_objectSelect.SetLayerOfTree(stage.Layer);
        yield return Wait.Seconds(
            m_objectSelect.GetAllInChildren<ParticleEmitter>().Select(static part => part.TotalDuration).DefaultIfEmpty().Max());
        DestroyAnimationSelect();
    }

    private void DestroyAnimationSelect()
    {
        m_objectSelect.OrNull()?.Destroy();
        m_objectSelect = null;
    }

    protected override void ShowExample() => IPreviewed.With(PetManager.instance.getPetAttributeByIndex(2), pet => init(pet, null));
}
