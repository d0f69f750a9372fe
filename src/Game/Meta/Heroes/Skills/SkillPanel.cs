namespace Tumbleway.Game;

/// <summary>
/// The base of the panels that show a skill on a little stage, tell what it does now and next, and sell it. Their templates begin with
/// "UI/Collections/Parts/SkillPanel".
/// </summary>
public abstract class SkillPanel : AutoFitLanguage, IPreviewed
{
    private CallBack_Void? closed;

    /// <summary>Who has what they came for refuses nothing.</summary>
    private bool hasPaid;

    /// <summary>What the price buttons sell.</summary>
    public abstract IPayData Offered { get; }

    protected SkillBoard Board => field ??= Owner.Require<SkillBoard>();

    /// <summary>The form whose badge stands beside the name, from 0.</summary>
    protected virtual int GradeForm => GameHelper.getRebornCount(Offered);

    /// <summary>The deal of the main button, and that of the second one.</summary>
    protected virtual (Deal? Main, Deal? Quick) Deals => (Growth.Of(Offered).Next, Growth.Of(Offered).Quick);

    public virtual void OnClickBuy() => Pay(Deals.Main, Board.Buy);

    public void OnClickQuick() => Pay(Deals.Quick, Board.Quick);

    public virtual void OnClose()
    {
        MusicManager.instance?.StopUIAudio();
        GameHelper.HidePanelPoor(Owner.TemplateName);
        (var callback, closed) = (closed, null);
        callback?.Invoke();
    }

    public virtual void Refresh()
    {
        var (main, quick) = Deals;
        Board.Grade.Show(Offered, GradeForm);
        Board.Buy.Offer(main, Offered);
        Board.Leave.DressWayOn(refuses: main is not null && !hasPaid);
        Board.Quick.OfferBeside(quick, Offered);
    }

    void IPreviewed.Preview()
    {
        ScenesPreview.initPoor();
        ShowExample();
    }

    /// <summary>Opens on something, for a panel that is looked at alone.</summary>
    protected abstract void ShowExample();

    /// <param name="callback">Called once, when the panel closes.</param>
    protected void Open(CallBack_Void? callback)
    {
        (closed, hasPaid) = (callback, false);
        Board.Celebration.Stop();
        Refresh();
    }

    /// <summary>The deal was paid.</summary>
    protected virtual void OnPaid(Deal deal) => Refresh();

    protected override void Activated() => GameHelper.addListenerLevel(OnLevelChanged);

    protected override void Deactivated() => GameHelper.removeListenerLevel(OnLevelChanged);

    private void Pay(Deal? deal, ButtonPayConfig button)
    {
        if (deal is { } wanted)
        {
            GameHelper.AskAndPay(Offered, wanted, paid =>
            {
                if (paid)
                {
                    if (!hasPaid)
                    {
                        hasPaid = true;
                        KeyboardControl.GoOn();
                    }
                    Board.Celebration.Play();
                    OnPaid(wanted);
                    button.TickOff();
                }
            }, Board.Benefits.More);
        }
    }

    private void OnLevelChanged(int itemId)
    {
        if (itemId == Offered.Iitem.itemId)
        {
            Refresh();
        }
    }
}

/// <summary>One of which there is only one, as with <see cref="Panel{T}"/>.</summary>
public abstract class SkillPanel<T> : SkillPanel where T : SkillPanel<T>
{
    public static T? instance { get; private set; }

    protected override void Created()
    {
        base.Created();
        instance = (T)this;
    }
}
