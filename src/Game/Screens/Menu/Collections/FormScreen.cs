namespace Tumbleway.Game;

/// <summary>
/// A collection screen whose things grow into other forms. The next form stands beside the present one, and a button lets the two change
/// places, as long as the next can be had at once.
/// </summary>
public abstract class FormScreen : CollectionScreen
{
    public SceneObject Swap = null!;

    /// <summary>Tells of the form that stands aside.</summary>
    public FormPlate Other = null!;

    private bool m_isPreview;

    /// <summary>While the next form is looked at, the one button leads straight to it.</summary>
    protected override Growth Growth => IsPreview ? base.Growth with { Next = base.Growth.Quick ?? base.Growth.Next, Quick = null } : base.Growth;

    protected override int NextLevel => IsPreview ? GameHelper.getRebornLevel(Shown) + 1 : base.NextLevel;

    /// <summary>Who can have the next form reads about that.</summary>
    protected override int ToldForm => base.ToldForm + (IsPreview || base.Growth.State == GrowthState.StageEnd ? 1 : 0);

    protected bool IsPreview => m_isPreview && CanPreview;

    /// <summary>The next form stands in front, and the present one aside.</summary>
    protected virtual bool ShowsNext => IsPreview;

    private bool CanPreview => base.Growth.State == GrowthState.Growing && !GameHelper.isRebornMax(Shown);

    public void OnClickSwap() => OnClickPreview(!m_isPreview);

    /// <summary>Looks at the next form and what it would bring, or back at the present one.</summary>
    public void OnClickPreview(bool isPreview)
    {
        if (isPreview != m_isPreview && CanPreview)
        {
            m_isPreview = isPreview;
            ShowModel();
            Redraw();
        }
    }

    protected override void TurnTo(IPayData? data)
    {
        m_isPreview = false;
        base.TurnTo(data);
    }

    protected override void Redraw()
    {
        base.Redraw();
        Swap.Active = CanPreview;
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
    }
}
