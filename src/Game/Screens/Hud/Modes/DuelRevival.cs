namespace Tumbleway.Game;

/// <summary>
/// The time of a duel is up, or the hero has fallen: some seconds to get up again. The run waits until the player has answered, or they are over.
/// </summary>
public sealed class DuelRevival : Component
{
    private const int ReviveSeconds = 10;

    /// <summary>A new player may get up once for nothing; a VIP once a day.</summary>
    private static readonly (string Free, string Vip, string Paid) ReviveWords = ("DuelFreeRevive", "KeyVIPFreeRelive", "ReviveGetUp");

    public Label m_textResurrectionTime = null!;
    public Button m_buttonRessrution = null!;
    public Button GiveUpButton = null!;
    public HeroPortrait Hero = null!;

    private Action? m_callbackResurrection;
    private float reviveLeft;
    private bool m_isLockResurrection;

    private GameRunTurnBased Duel => field ??= Owner.GetInParents<GameRunTurnBased>()!;

    private static int Price => Revives.getResurrectCost();

    private int WholeSecondsLeft => (int)MathF.Ceiling(reviveLeft);

    /// <summary>
    /// The seconds to answer don't run while the player is away, looks at a panel above, or wants what sleeps. What takes nothing comes at their end.
    /// </summary>
    private bool IsCounting => World.HasFocus && !(Readiness.IsWanted && Price > 0)
        && UIManager.instance.GetTopPanel()?.TemplateName is GameRunUI.c_name or GameRunSend.c_name;

    /// <summary>Who can't pay is asked nothing, as no fight leads to a shop.</summary>
    public void Offer()
    {
        if (GameHelper.s_itemDiamond.Count < Price)
        {
            GameOverTurnBased.Show(isSuccess: false);
            return;
        }
        Master.GameState = GameState.Pause;
        Duel.Show();
        ShowResurrection(Revive);
    }

    public void ShowResurrection(Action callback)
    {
        (m_callbackResurrection, m_isLockResurrection, reviveLeft) = (callback, false, ReviveSeconds);
        Readiness.Startle();
        Owner.Active = true;
        Duel.m_objectDuel.Active = false;
        GameRunUI.instance.OrNull()?.SetPauseVisible(false);
        Hero.Show(GameDataManager.getCurrentRoleId());
        RefreshReviveButton();
        MusicManager.instance.PlayRunOn();
    }

    public void OnClickResurrection()
    {
        if (!m_isLockResurrection)
        {
            m_isLockResurrection = true;
            m_callbackResurrection?.Invoke();
        }
    }

    public void OnClickGiveUp()
    {
        m_callbackResurrection = null;
        Owner.Active = false;
        GameOverTurnBased.Show(isSuccess: false);
    }

    public void OnResurrection()
    {
        Owner.Active = false;
        Duel.m_objectDuel.Active = TurnBasedStop.instance is not null;
        Duel.SetSlider(0);
        GameRunUI.instance.OrNull()?.SetPauseVisible(true);
    }

    public void SetUnlockResurrection() => m_isLockResurrection = false;

    protected override void Step()
    {
        if (m_isLockResurrection)
        {
            return;
        }
        var shown = WholeSecondsLeft;
        m_textResurrectionTime.SetNumber(shown);
        reviveLeft -= IsCounting ? Clock.Delta : 0;
        MusicManager.instance.PlayLastSeconds(shown, WholeSecondsLeft);
        if (reviveLeft <= 0)
        {
            // Whoever has thrown on all the time doesn't lose what takes nothing.
            if (Price == 0)
            {
                OnClickResurrection();
            }
            else
            {
                OnClickGiveUp();
            }
        }
    }

    private void RefreshReviveButton()
    {
        var price = Price;
        var words = price > 0 ? ReviveWords.Paid : Revives.CanFreeResurrect() ? ReviveWords.Free : ReviveWords.Vip;
        m_buttonRessrution.Dress(price > 0 ? Toll.Price : Toll.On, words);
        (m_buttonRessrution.IsMain, GiveUpButton.IsMain) = (price == 0, price > 0);
        m_buttonRessrution.IsAnswer = GiveUpButton.IsAnswer = price > 0;
        var label = m_buttonRessrution.Owner.Child("Price")!;
        label.Active = price > 0;
        label.Require<Label>().SetNumber(price);
    }

    private void Revive() => Revives.Charge(Price, paid =>
    {
        if (paid)
        {
            Revives.PayPlayerResurrection();
            OnResurrection();
        }
        else
        {
            SetUnlockResurrection();
        }
    });
}
