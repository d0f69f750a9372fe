namespace Tumbleway.Game;

/// <summary>
/// Holds the run for who plays by keys when a button comes for the first time, and shows its key. Whoever steers runs on, and after a while the
/// run goes on by itself. A finger on the key that is shown does the same as the key, and what it uses is a gift, also a moment later.
/// </summary>
public sealed class KeyLesson : Component
{
    private const float Seconds = 9;
    private static readonly Vector2 Beside = new(276, 146);
    private static readonly Vector2 Above = new(0, 284);

    public Label Words = null!;
    public Label KeyName = null!;

    /// <summary>Holds the button above the shade meanwhile.</summary>
    public SceneObject Lit = null!;

    /// <summary>Stands on the button, with the key above it.</summary>
    public SceneObject Pointer = null!;

    /// <summary>Beside the key, on the side where the window has room, or else above it.</summary>
    public SceneObject Aside = null!;

    /// <summary>What looks as if it could be pressed.</summary>
    public List<SceneObject> Pressable = [];

    private Button? taught;
    private (SceneObject Item, SceneObject? Parent, int Index) lifted;

    public bool IsShown => Owner.Active;

    /// <returns>False for a button without a key, and for who doesn't steer by any.</returns>
    public bool TryTeach(Debut debut)
    {
        if (!KeyboardControl.IsInUse || RunnerInput.IsByPointer || debut.Owner.GetInChildren<KeyCap>() is not { } cap
            || debut.Owner.GetAllInChildren<Button>().Find(static button => button.Shortcuts.Length > 0) is not { } button)
        {
            return false;
        }
        GameRunUI.instance?.Pause(() =>
        {
            taught = button;
            debut.Treat(2 * Seconds);
            Words.Text = debut.Line;
            Words.Icon = Sprite.Find(debut.Picture);
            KeyName.Text = cap.Owner.GetInChildren<Label>()!.Text;
            Owner.Active = true;
            lifted = (debut.Owner, debut.Owner.Parent, debut.Owner.SiblingIndex);
            lifted.Item.SetParent(Lit, keepWorldPose: false);
            UIManager.instance.Tips.Clear();
            Readiness.Startle(button.Shortcuts);
            this.CallAfter(Seconds, End);
        });
        return Owner.Active;
    }

    public void End()
    {
        this.CancelCall(nameof(End));
        lifted.Item.SetParent(lifted.Parent, keepWorldPose: false);
        lifted.Item.SiblingIndex = lifted.Index;
        Owner.Active = false;
        RunPause.Resume(withMusic: false);
    }

    protected override void Step()
    {
        if (Input.WasPointerPressed ? IsMeant(PointerRouter.Position)
            : taught!.Shortcuts.Append(Key.Enter).Any(static key => Input.WasPressed(key) && Readiness.Hears(key)))
        {
            End();
            taught!.Press();
        }
        else if (!Readiness.AreKeysResting && (RunnerInput.IsKeyPressed || Input.WasPointerPressed))
        {
            End();
            if (RunnerInput.PressedDirection is { } direction)
            {
                PlayerControl.Instance?.HandleSwipe(direction);
            }
        }
    }

    protected override void LateStep()
    {
        Pointer.Position = lifted.Item.Position;
        var (key, words) = (Pointer.LocalPosition.X, Aside.Layout());
        var beside = MathF.CopySign(Beside.X, -key);
        var hasRoom = MathF.Abs(key + beside) + (words.Width / 2) < Owner.Layout().Width / 2;
        words.At = hasRoom ? Beside with { X = beside } : Above;
    }

    private bool IsMeant(Vector2 point) =>
        Pressable.Append(taught!.Owner).Any(item => item.Layout().CanvasBounds.Contains(point));
}
