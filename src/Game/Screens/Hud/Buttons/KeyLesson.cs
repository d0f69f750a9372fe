namespace Tumbleway.Game;

/// <summary>
/// Holds the run for who plays by keys when a button comes for the first time, and shows its key. Whoever steers runs on and
/// has spent nothing, and after a while the run goes on by itself.
/// </summary>
public sealed class KeyLesson : Component
{
    private const float Seconds = 9;

    /// <summary>Who still steers must see first what there is to press.</summary>
    private const float SecondsToLook = 1.5f;

    public Label Words = null!;
    public Label KeyName = null!;

    private Button? taught;

    public bool IsShown => Owner.Active;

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
        if (PointerRouter.AreKeysResting)
        {
            return;
        }
        if (Input.WasPressed(Key.Enter) || Array.Exists(taught!.Shortcuts, Input.WasPressed))
        {
            End();
            taught!.Press();
        }
        else if (RunnerInput.IsKeyPressed || Input.WasPointerPressed)
        {
            End();
        }
    }
}
