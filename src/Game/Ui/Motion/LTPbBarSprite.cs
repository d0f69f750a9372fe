namespace Tumbleway.Game;

/// <summary>Fills or empties an image, within a time or by the same share each step.</summary>
public sealed class LTPbBarSprite : Component
{
    public Image progress = null!;

    /// <summary>Seconds of a timed change.</summary>
    public float time = 1;

    /// <summary>The share of a step.</summary>
    public float delta = 0.02f;

    private bool isTimed = true;
    private bool isIntentToShow;
    private float curAmount;
    private float targetAmount;
    private float fromAmount;
    private float mCurTime;

    /// <param name="show">It fills up.</param>
    public delegate void OnShowEvent(bool show);

    /// <param name="show">It has filled up.</param>
    public delegate void OnEndEvent(bool show);

    public event OnShowEvent? onStart;

    public event OnEndEvent? onEnd;

    /// <summary>Free for whoever needs a name for it.</summary>
    public string TAG { get; set; } = "";

    public void setSprite(Image image) => progress = image;

    /// <param name="fromAmount">Below 0: from where it is.</param>
    public void showByTime(float time, float fromAmount, float targetAmount)
    {
        (this.time, mCurTime) = (time, 0);
        Begin(isShow: true, isTimed: true, fromAmount, targetAmount);
    }

    public void showByDelta(float delta, float fromAmount, float targetAmount)
    {
        this.delta = delta;
        Begin(isShow: true, isTimed: false, fromAmount, targetAmount);
    }

    /// <param name="time">0 keeps the last one.</param>
    public void hideByTime(float time, float fromAmount, float targetAmount)
    {
        (this.time, mCurTime) = (time > 0 ? time : this.time, 0);
        Begin(isShow: false, isTimed: true, fromAmount, targetAmount);
    }

    /// <param name="delta">0 keeps the last one.</param>
    public void hideByDelta(float delta, float fromAmount, float targetAmount)
    {
        this.delta = delta > 0 ? delta : this.delta;
        Begin(isShow: false, isTimed: false, fromAmount, targetAmount);
    }

    protected override void Created() => progress?.FillAmount = 0;

    protected override void Step()
    {
        if (isIntentToShow ? curAmount >= targetAmount : curAmount <= targetAmount)
        {
            Show(targetAmount);
            onEnd?.Invoke(isIntentToShow);
            IsOn = false;
        }
        else if (isTimed)
        {
            mCurTime += Clock.Delta;
            Show(Maths.Blend(fromAmount, targetAmount, mCurTime / time));
        }
        else
        {
            Show(curAmount + (isIntentToShow ? delta : -delta));
        }
    }

    private void Begin(bool isShow, bool isTimed, float from, float to)
    {
        onStart?.Invoke(isShow);
        (isIntentToShow, this.isTimed) = (isShow, isTimed);
        if (isShow ? from >= 0 : from > 0)
        {
            Show(from);
        }
        (fromAmount, targetAmount) = (from >= 0 ? from : progress.FillAmount, to);
        IsOn = true;
    }

    private void Show(float amount) => progress.FillAmount = curAmount = amount;
}
