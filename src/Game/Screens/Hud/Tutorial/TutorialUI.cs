namespace Tumbleway.Game;

/// <summary>Shows the gesture that the tutorial waits for, one at a time, and its remarks.</summary>
public sealed class TutorialUI : AutoFitLanguage, IPreviewed
{
    public SceneObject leftPanel = null!;
    public SceneObject rightPanel = null!;
    public SceneObject upPanel = null!;
    public SceneObject downPanel = null!;
    public SceneObject riderPanel = null!;
    public SceneObject darkPanel = null!;
    public Label contentLabel = null!;

    /// <summary>The hint that is shown.</summary>
    public SceneObject? cur { get; private set; }

    public bool showClick { get; private set; }

    private SceneObject Bubble => contentLabel.Owner.Parent!;

    public void Hide()
    {
        cur?.Active = false;
        cur = null;
    }

    /// <summary>A hint stays until it is followed, whatever duration is given.</summary>
    public void ShowWithDuration(Gesture id, SceneObject? clickTarget, float duration) => Show(id);

    public void Show(Gesture id)
    {
        Hide();
        showClick |= id == Gesture.Click;
        cur = id switch
        {
            Gesture.Left => leftPanel,
            Gesture.Right => rightPanel,
            Gesture.Up or Gesture.SlingShot_2 => upPanel,
            Gesture.Down or Gesture.Slingshot_1 => downPanel,
            Gesture.Dark => darkPanel,
            Gesture.River => riderPanel,
            _ => null,
        };
        cur?.Active = true;
    }

    public void ShowTip(string tipString, float time)
    {
        contentLabel.Text = tipString;
        Bubble.Active = true;
        this.CancelCall(nameof(HideTip));
        this.CallAfter(time, HideTip);
    }

    /// <summary>The back key pauses, as it does without a tutorial.</summary>
    public void OnClose() => GameRunUI.instance.OrNull()?.OnClose();

    void IPreviewed.Preview() => Show(Gesture.Left);

    protected override void Activated()
    {
        showClick = false;
        Hide();
        HideTip();
    }

    private void HideTip() => Bubble.Active = false;
}
