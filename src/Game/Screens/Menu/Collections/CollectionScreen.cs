namespace Tumbleway.Game;

/// <summary>
/// The base of the screens on which one family of collectables is leafed through, bought and made to grow. What is shown stands large
/// on the <see cref="UIModelShow"/> behind; the panel's template begins with "UI/Collections/Parts/Screen", which has all the controls. A
/// screen names its family and adds what is its own.
/// </summary>
public abstract class CollectionScreen : AutoFitLanguage, IPreviewed
{
    private CallBack_Void? closed;
    private int page;
    private bool isPaying;

    /// <summary>What is shown now.</summary>
    public IPayData Shown => Pages[page];

    /// <summary>All that can be shown, in the order of the pages.</summary>
    protected abstract IReadOnlyList<IPayData> Pages { get; }

    /// <summary>The look of the showcase: a tag of <see cref="ModelFamily"/>.</summary>
    protected abstract string Showcase { get; }

    /// <summary>Where what is shown stands, and what the price buttons sell.</summary>
    protected virtual Growth Growth => Growth.Of(Shown);

    /// <summary>The level whose benefits stand beside those of the present one.</summary>
    protected virtual int NextLevel => GameHelper.getLevel(Shown) + 1;

    /// <summary>Where the sparks of an upgrade fly.</summary>
    protected virtual SceneObject Goal => Board.GoalOf(Shown);

    protected CollectionBoard Board => field ??= Owner.Require<CollectionBoard>();

    /// <summary>Opens on a collectable.</summary>
    /// <param name="callback">Called once, when the screen closes.</param>
    public void Open(IPayData? first, CallBack_Void? callback)
    {
        closed = callback;
        Board.Celebration.Stop();
        TurnTo(first);
    }

    public void OnClickPrevious() => Turn(-1);

    public void OnClickNext() => Turn(1);

    public virtual void OnClickBuy() => Pay(Growth.Next, Board.Buy);

    public void OnClickQuick() => Pay(Growth.Quick, Board.Quick);

    public void OnClose()
    {
        GameHelper.HidePanelPoor(Owner.TemplateName);
        UIModelShow.Hide();
        (var callback, closed) = (closed, null);
        callback?.Invoke();
    }

    void IPreviewed.Preview()
    {
        UIModelShow.ShowBackground(Showcase, null);
        Owner.SiblingIndex = int.MaxValue;
        Open(Pages[0], null);
    }

    /// <summary>Shows a collectable of the family, or the first one.</summary>
    protected virtual void TurnTo(IPayData? data)
    {
        page = Math.Max(0, Pages.Index().FirstOrDefault(entry => entry.Item == data).Index);
        this.StopAllRoutines();
        ShowModel();
        Redraw();
    }

    /// <summary>Puts what is shown on the stand.</summary>
    protected virtual void ShowModel() => UIModelShow.instance!.init(Shown.Iitem, null, rebornLevelEquipment: GameHelper.getRebornCount(Shown));

    /// <summary>Runs after every page and every purchase.</summary>
    protected virtual void Redraw()
    {
        var growth = Growth;
        Board.ShowPage(Shown, page, Pages.Count);
        ShowPrices();
        Board.ShowGrowth(Shown, growth, NextLevel);
    }

    protected virtual void ShowPrices() => Board.ShowPrices(Shown, Growth);

    /// <summary>What is shown now belongs to the player.</summary>
    protected virtual void OnUnlocked() { }

    protected override void Created()
    {
        base.Created();
        GameHelper.addTouchListener(this, OnClickPrevious, OnClickNext);
    }

    protected override void Activated() => GameHelper.addListenerLevel(OnLevelChanged);

    protected override void Deactivated() => GameHelper.removeListenerLevel(OnLevelChanged);

    /// <summary>Charges what the button showed, and celebrates.</summary>
    protected void Pay(Deal? deal, ButtonPayConfig button)
    {
        if (deal is { } offered)
        {
            Pay(button, Goal, answer => GameHelper.dealPay(Shown, offered, answer));
        }
    }

    /// <summary>Celebrates whatever a charge brings.</summary>
    /// <param name="goal">Where the sparks fly.</param>
    protected void Pay(ButtonPayConfig button, SceneObject goal, Action<CallBack_Void_B> charge)
    {
        var (data, before) = (Shown, Growth.State);
        var (stage, strength) = (GameHelper.getRebornCount(data), CollectionBoard.StrengthOf(data));
        isPaying = true;
        charge(paid =>
        {
            isPaying = false;
            if (paid)
            {
                if (before == GrowthState.Locked)
                {
                    OnUnlocked();
                }
                ShowPrices();
                var hasEvolved = before != GrowthState.Locked && GameHelper.getRebornCount(data) > stage;
                this.RestartRoutine(Celebrate(button, isNew: before == GrowthState.Locked, hasEvolved, strength, goal));
            }
        });
    }

    private void Turn(int step)
    {
        TurnTo(Pages[(page + step + Pages.Count) % Pages.Count]);
        Board.NameHop.Play();
    }

    private void OnLevelChanged(int itemId)
    {
        if (!isPaying && itemId == Shown.Iitem.itemId)
        {
            Redraw();
        }
    }

    private IEnumerator<Wait> Celebrate(ButtonPayConfig button, bool isNew, bool hasEvolved, int strengthBefore, SceneObject goal)
    {
        if (isNew)
        {
            Board.Celebration.Play();
        }
        else if (hasEvolved)
        {
            var isWhite = false;
            UIGameRunWhite.Show(() => isWhite = true);
            yield return Wait.Until(() => isWhite);
            ShowModel();
        }
        else
        {
            yield return Wait.Seconds(Board.SendSparks(button, goal));
        }
        Redraw();
        if (!isNew)
        {
            Board.ShowStrengthGained(Shown, strengthBefore);
        }
        Board.HopModel();
        UIModelShow.instance?.PlayRoleUpgradeEffect();
        UIModelShow.instance?.playUpgradeAnimation();
    }
}
