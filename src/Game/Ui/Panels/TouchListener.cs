namespace Tumbleway.Game;

/// <summary>A swipe; <paramref name="toRight"/> asks for the entry to the right, so the finger moved left.</summary>
public delegate void OnSliderEvent(bool toRight);

/// <summary>
/// Reports one sideways swipe per touch, and the keys for left and right, while its panel is the top one. The arrows are the hand's as
/// soon as that is out.
/// </summary>
public sealed class TouchListener : Component
{
    /// <summary>The largest upward share of a move that still counts as sideways.</summary>
    public float angleValue = 0.6f;

    public float length = 20;

    /// <summary>The most seconds that a swipe takes. A slower one is left to what is dragged below the panel.</summary>
    public float seconds = float.PositiveInfinity;

    public SceneObject? ownerContainer;

    /// <summary>Whether a sheet of the panel lies over what is paged. Swipes and keys are then not meant for that.</summary>
    public Func<bool> IsCovered = static () => false;

    private Vector2? touchStart;
    private float touchSeconds;

    public event OnSliderEvent? mOnSliderListener;

    public void RegisterOwnerContainer(SceneObject container) => ownerContainer = container;

    protected override void Step()
    {
        var isHeard = UIManager.instance.GetTopPanel() == (ownerContainer ?? Owner) && !IsCovered();
        touchStart = !isHeard || !Input.IsPointerDown ? null : Input.WasPointerPressed ? Input.PointerPosition : touchStart;
        touchSeconds = Input.WasPointerPressed ? 0 : touchSeconds + Clock.StepLength;
        if (!isHeard)
        {
            return;
        }

        if (Input.WasPressed(Key.A) || (Input.WasPressed(Key.Left) && !KeyboardControl.IsPointing))
        {
            Turn(toRight: false);
        }
        else if (Input.WasPressed(Key.D) || (Input.WasPressed(Key.Right) && !KeyboardControl.IsPointing))
        {
            Turn(toRight: true);
        }
        else if (touchSeconds <= seconds && Input.PointerPosition - touchStart is { } move && IsSwipe(move))
        {
            touchStart = null;
            Turn(toRight: move.X < 0);
        }
    }

    private void Turn(bool toRight)
    {
        MusicManager.PlayVaried(toRight ? "scrollRight" : "scrollLeft");
        mOnSliderListener?.Invoke(toRight);
    }

    private bool IsSwipe(Vector2 move) => MathF.Abs(move.X) >= length && MathF.Abs(move.Normalized.Y) < angleValue;
}
