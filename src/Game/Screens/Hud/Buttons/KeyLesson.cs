namespace Tumbleway.Game;

/// <summary>
/// Holds the run for who plays by keys when a button comes for the first time, and shows its key. Any key that steers presses it as well, and
/// the run goes on by itself after a while.
/// </summary>
public sealed class KeyLesson : Component
{
    private const float Seconds = 9;

    /// <summary>Who still steers must see first what there is to press.</summary>
    private const float SecondsToLook = 1;

    public Label Words = null!;
    public Label KeyName = null!;

    private Button? taught;

    public bool IsShown => Owner.Active;

    private bool IsAnswered => Input.WasPointerPressed
        || (!PointerRouter.AreKeysResting
            && (RunnerInput.IsKeyPressed || Input.WasPressed(Key.Enter) || Array.Exists(taught!.Shortcuts, Input.WasPressed)));

    /// <returns>False for a button without a key, and for who doesn't use any.</returns>
    public bool TryTeach(Debut debut)
    {
        if (!KeyboardControl.IsInUse || debut.Owner.GetInChildren<KeyCap>() is not { } cap
            || debut.Owner.GetAllInChildren<Button>().Find(static button => button.Shortcuts.Length > 0) is not { } button)
        {
            return false;
        }
        GameRunUI.instance?.Pause(() =>
        {
            taught = button;
            Words.Text = debut.Line;
            Words.Icon = Sprite.Find(debut.Picture);
            KeyName.Text = cap.Owner.GetInChildren<Label>()!.Text;
            Owner.Active = true;
            PointerRouter.RestKeys(SecondsToLook);
            this.CallAfter(Seconds, End);
        });
        return Owner.Active;
    }

    public void End()
    {
        this.CancelCall(nameof(End));
        Owner.Active = false;
        LTUIInterface.instance.ResumeGame(false);
    }

    protected override void Step()
    {
        if (IsAnswered)
        {
            End();
            taught!.Press();
        }
    }
}
