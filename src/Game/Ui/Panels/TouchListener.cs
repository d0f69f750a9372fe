namespace Tumbleway.Game;

/// <summary>A swipe; <paramref name="toRight"/> asks for the entry to the right, so the finger moved left.</summary>
public delegate void OnSliderEvent(bool toRight);

/// <summary>
/// Reports one sideways swipe per touch, and the keys A and D, while its panel is the top one. The arrows come from
/// <see cref="KeyboardControl"/>.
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

    /// <summary>Nothing lies over what is paged.</summary>
    public bool IsHeard => UIManager.instance.GetTopPanel() == (ownerContainer ?? Owner) && !IsCovered();

    public void RegisterOwnerContainer(SceneObject container) => ownerContainer = container;

    protected override void Step()
    {
        var isHeard = IsHeard;
        touchStart = !isHeard || !Input.IsPointerDown ? null : Input.WasPointerPressed ? Input.PointerPosition : touchStart;
        touchSeconds = Input.WasPointerPressed ? 0 : touchSeconds + Clock.StepLength;
        if (!isHeard)
        {
            return;
        }

        if (Input.WasPressed(Key.A))
        {
            Turn(toRight: false);
        }
        else if (Input.WasPressed(Key.D))
        {
            Turn(toRight: true);
        }
        else if (touchSeconds <= seconds && Input.PointerPosition - touchStart is { } move && IsSwipe(move))
        {
            touchStart = null;
            Turn(toRight: move.X < 0);
        }
    }

    public void Turn(bool toRight)
    {
        MusicManager.PlayVaried(toRight ? "scrollRight" : "scrollLeft");
        mOnSliderListener?.Invoke(toRight);
    }

    private bool IsSwipe(Vector2 move) => MathF.Abs(move.X) >= length && MathF.Abs(move.Normalized.Y) < angleValue;
}
