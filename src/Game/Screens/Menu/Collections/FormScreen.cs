namespace Tumbleway.Game;

/// <summary>
/// A collection screen whose things grow into other forms. The next form stands beside the present one, and a button lets the two change
/// places, as long as the next can be had at once. That is a look ahead: the next form is pale, tells what it waits for, and steps back.
/// </summary>
public abstract class FormScreen : CollectionScreen
{
    private const float SecondsOfLook = 6;

    public SceneObject Swap = null!;

    /// <summary>Tells of the form that stands aside.</summary>
    public FormPlate Other = null!;

    /// <summary>Tells by a lock, beside a form that is only looked at, how many stars it takes.</summary>
    public SceneObject Ahead = null!;

    /// <summary>The form that is looked at. Once the player has it, there is nothing more to look ahead to.</summary>
    private int? previewed;

    /// <summary>While the next form is looked at, the one button leads straight to it.</summary>
    protected override Growth Growth => IsPreview ? base.Growth with { Next = base.Growth.Quick ?? base.Growth.Next, Quick = null } : base.Growth;

    protected override int NextLevel => IsPreview ? GameHelper.getRebornLevel(Shown) + 1 : base.NextLevel;

    /// <summary>Who can have the next form reads about that.</summary>
    protected override int ToldForm => base.ToldForm + (IsPreview || base.Growth.State == GrowthState.StageEnd ? 1 : 0);

    protected bool IsPreview => previewed == GameHelper.getRebornCount(Shown) + 1 && CanPreview;

    /// <summary>The next form stands in front, and the present one aside.</summary>
    protected virtual bool ShowsNext => IsPreview;

    private bool CanPreview => base.Growth.State == GrowthState.Growing && !GameHelper.isRebornMax(Shown);

    public void OnClickSwap() => OnClickPreview(!IsPreview);

    /// <summary>Looks at the next form and what it would bring, or back at the present one.</summary>
    public void OnClickPreview(bool isPreview)
    {
        this.CancelCall(nameof(StepBack));
        if (isPreview != IsPreview && CanPreview)
        {
            previewed = isPreview ? GameHelper.getRebornCount(Shown) + 1 : null;
            ShowModel();
            Redraw();
        }
        if (IsPreview)
        {
            this.CallAfter(SecondsOfLook, StepBack);
        }
    }

    protected override void TurnTo(IPayData? data)
    {
        previewed = null;
        base.TurnTo(data);
    }

    protected override void Redraw()
    {
        base.Redraw();
        Swap.Active = CanPreview;
        Ahead.Active = IsPreview;
        Ahead.GetInChildren<Label>()!.Text = $"{Shown.getMaxLevel()}";
        var form = GameHelper.getRebornCount(Shown);
        if (ShowsNext)
        {
            Board.ShowName(Shown, form + 1);
        }
        Other.Show(Shown, form >= Shown.getRebornMaxCount() ? null : ShowsNext ? form : form + 1);
    }

    protected override void ShowModel()
    {
        var (stage, item) = (GameHelper.getRebornCount(Shown), Shown.Iitem);
        var hasNext = stage < Shown.getRebornMaxCount();
        UIModelShow.instance!.init(item, hasNext ? item : null, rebornLevelEquipment: ShowsNext ? stage + 1 : stage);
        if (hasNext)
        {
            UIModelShow.instance.m_model1.init(item, rebornCount: ShowsNext ? stage : stage + 1);
        }
        UIModelShow.instance.IsAhead = IsPreview;
    }

    /// <summary>Not while a question about the next form is open.</summary>
    private void StepBack()
    {
        if (UIManager.instance.GetTopPanel() == Owner)
        {
            OnClickPreview(false);
        }
        else
        {
            this.CallAfter(SecondsOfLook, StepBack);
        }
    }
}
