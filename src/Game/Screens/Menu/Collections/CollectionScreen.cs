namespace Tumbleway.Game;

/// <summary>
/// The base of the screens on which one family of collectables is leafed through, bought and made to grow. What is shown stands large
/// on the <see cref="UIModelShow"/> behind; the panel's template begins with "UI/Collections/Parts/Screen", which has all the controls. A
/// screen names its family and adds what is its own. A pack can have a page as well.
/// </summary>
public abstract class CollectionScreen : AutoFitLanguage, IPreviewed
{
    private CallBack_Void? closed;

    /// <summary>A payment or another panel is at work, which is celebrated as a whole when it is done.</summary>
    private bool isBusy;

    private bool wasMine;

    /// <summary>What is shown now.</summary>
    public IPayData Shown { get; private set; } = null!;

    /// <summary>All that is leafed through, in the order of the pages.</summary>
    protected abstract IReadOnlyList<IPayData> Pages { get; }

    /// <summary>The look of the showcase: a tag of <see cref="ModelFamily"/>.</summary>
    protected abstract string Showcase { get; }

    /// <summary>Where what is shown stands, and what the price buttons sell.</summary>
    protected virtual Growth Growth => Growth.Of(Shown);

    /// <summary>The level whose benefits stand beside those of the present one.</summary>
    protected virtual int NextLevel => GameHelper.getLevel(Shown) + 1;

    /// <summary>The form whose description is read, from 0.</summary>
    protected virtual int ToldForm => GameHelper.getRebornCount(Shown);

    /// <summary>Where the sparks of an upgrade fly.</summary>
    protected virtual SceneObject Goal => Board.GoalOf(Shown);

    protected CollectionBoard Board => field ??= Owner.Require<CollectionBoard>();

    /// <summary>-1 for what lies beside the pages.</summary>
    private int Page => Pages.Index().Where(page => page.Item == Shown).Select(page => page.Index).DefaultIfEmpty(-1).First();

    /// <summary>Opens on a collectable. Where damage has left none, it closes at once.</summary>
    /// <param name="callback">Called once, when the screen closes.</param>
    public void Open(IPayData? first, CallBack_Void? callback)
    {
        closed = callback;
        isBusy = false;
        if (Pages is [])
        {
            OnClose();
            return;
        }
        Board.Celebration.Stop();
        TurnTo(first);
    }

    public void OnClickPrevious() => Turn(-1);

    public void OnClickNext() => Turn(1);

    /// <summary>A pack is sold on a card of its own.</summary>
    public virtual void OnClickBuy()
    {
        if (Shown is PackageConfigUI pack)
        {
            Visit(back => UIPackageBasic.Show((OfferPanel)pack.itemID, _ => back()));
        }
        else
        {
            Pay(Growth.Next, Board.Buy);
        }
    }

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
        Open(null, null);
    }

    /// <summary>Shows a collectable, or the first one.</summary>
    protected virtual void TurnTo(IPayData? data)
    {
        Shown = data ?? Pages[0];
        this.StopAllRoutines();
        ShowModel();
        Redraw();
    }

    /// <param name="step">1 for the next page, -1 for the one before. From beside the pages they lead to the first and the last.</param>
    protected virtual IPayData Neighbour(int step) =>
        Page is >= 0 and var page ? Pages[(page + step + Pages.Count) % Pages.Count] : Pages[step > 0 ? 0 : ^1];

    /// <summary>Puts what is shown on the stand.</summary>
    protected virtual void ShowModel() =>
        UIModelShow.instance!.init(Shown.Iitem, null, rebornLevelEquipment: GameHelper.getRebornCount(Shown));

    /// <summary>Runs after every page and every purchase.</summary>
    protected virtual void Redraw()
    {
        var growth = Growth;
        Board.Benefits.More = Shown is PackageConfigUI pack ? _ => PackFacts.Of(pack) : FactsAt;
        Board.ShowPage(Shown, Page, Pages.Count);
        ShowPrices();
        Board.ShowGrowth(Shown, growth, NextLevel, ToldForm);
        wasMine = Shown.isGet();
    }

    protected virtual void ShowPrices() => Board.ShowPrices(Shown, Growth);

    /// <summary>The family's own facts at a level, which follow the bonuses on the card.</summary>
    protected virtual IEnumerable<Benefit> FactsAt(int level) => [];

    /// <summary>Leads the eye from the button to what has grown.</summary>
    /// <returns>The seconds until that can change.</returns>
    protected virtual float SendSparks(ButtonPayConfig button, SceneObject goal) => Board.SendSparks(button, goal);

    /// <summary>Cheers when an upgrade has made what is shown stronger.</summary>
    protected virtual void ShowStrengthGained(int before) => Board.ShowStrengthGained(Shown, before);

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
            Pay(button, Goal, answer => GameHelper.AskAndPay(Shown, offered, answer, FactsAt));
        }
    }

    /// <summary>Celebrates whatever a charge brings.</summary>
    /// <param name="goal">Where the sparks fly.</param>
    protected void Pay(ButtonPayConfig button, SceneObject goal, Action<CallBack_Void_B> charge)
    {
        var before = Standing.Of(Shown);
        isBusy = true;
        charge(paid =>
        {
            isBusy = false;
            if (paid)
            {
                ShowPrices();
                button.TickOff();
                Celebrate(before, button, goal);
            }
        });
    }

    /// <summary>
    /// Another panel takes over the stage. What is shown may grow there, or be won; it does so before the player's eyes as soon as that
    /// panel has closed.
    /// </summary>
    protected void Visit(Action<CallBack_Void> open)
    {
        var before = Standing.Of(Shown);
        isBusy = true;
        UIModelShow.instance?.HideModel();
        open(() =>
        {
            isBusy = false;
            UIModelShow.instance?.ShowModel();
            if (before == Standing.Of(before.Data))
            {
                Redraw();
            }
            else
            {
                Celebrate(before);
            }
        });
    }

    private void Turn(int step)
    {
        UIManager.instance.Tips.LeaveWindow();
        TurnTo(Neighbour(step));
        Board.NameHop.Play();
    }

    /// <summary>Something else has brought a level, such as a pack that was opened on top.</summary>
    private void OnLevelChanged(int itemId)
    {
        if (!isBusy && itemId == Shown.Iitem.itemId)
        {
            if (!wasMine && Shown.isGet())
            {
                OnUnlocked();
            }
            ShowModel();
            Redraw();
            ShowBurst();
        }
    }

    private void Celebrate(Standing before, ButtonPayConfig? button = null, SceneObject? goal = null)
    {
        if (!before.IsMine)
        {
            OnUnlocked();
        }
        this.RestartRoutine(ShowChange(before, button, goal));
    }

    private IEnumerator<Wait> ShowChange(Standing before, ButtonPayConfig? button, SceneObject? goal)
    {
        var now = Standing.Of(Shown);
        if (!before.IsMine)
        {
            if (now.Form > before.Form)
            {
                // It was bought in its second form, which includes the first.
                ShowModel();
            }
            Board.Celebration.Play();
        }
        else if (now.Form > before.Form)
        {
            yield return Wait.For(ShowEvolution(button));
        }
        else if (button is not null && goal is not null)
        {
            yield return Wait.Seconds(SendSparks(button, goal));
            yield return Wait.Seconds(now.Level > before.Level ? Board.FillSteps() : 0);
        }
        Redraw();
        if (before.IsMine)
        {
            ShowStrengthGained(before.Strength);
        }
        Board.HopModel();
        ShowBurst();
    }

    /// <summary>Sparks gather on the old form until all is white, and the new one stands there.</summary>
    private IEnumerator<Wait> ShowEvolution(ButtonPayConfig? button)
    {
        if (button is not null)
        {
            yield return Wait.Seconds(Board.SendSparks(button, Board.Model));
        }
        var isWhite = false;
        UIGameRunWhite.Show(() => isWhite = true);
        yield return Wait.Until(() => isWhite);
        ShowModel();
        Board.Celebration.Play();
    }

    private static void ShowBurst()
    {
        UIModelShow.instance?.PlayRoleUpgradeEffect();
        UIModelShow.instance?.playUpgradeAnimation();
    }

    /// <summary>How far a collectable has come.</summary>
    private readonly record struct Standing(IPayData Data, bool IsMine, int Form, int Level, int Strength)
    {
        public static Standing Of(IPayData data) =>
            new(data, data.isGet(), GameHelper.getRebornCount(data), GameHelper.getLevel(data), CollectionBoard.StrengthOf(data));
    }
}
