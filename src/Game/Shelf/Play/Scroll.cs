namespace Tumbleway.Game;

/// <summary>Reads one swipe from each press of the pointer.</summary>
public sealed class Scroll : Component
{
    public const int None = 0;
    public const int Left = 1;
    public const int Right = -1;
    public const int Up = 2;
    public const int Down = -2;

    private const float RearmSeconds = 0.2f;

    /// <summary>The upward share of a direction from which it counts as up or down.</summary>
    public float angleValue = 0.7f;

    public float length = 15;

    private Vector2? mouse;
    private bool touchActive = true;

    /// <summary>To be asked once a step.</summary>
    public int GetScrollResult()
    {
        if (!Input.IsPointerDown)
        {
            (touchActive, mouse) = (true, null);
            return None;
        }
        var swipe = touchActive ? SwipeOf(Input.PointerPosition - (mouse ??= Input.PointerPosition)) : None;
        touchActive &= swipe == None;
        return swipe;
    }

    /// <summary>Lets the same press swipe again after a moment.</summary>
    public IEnumerator<Wait> doSlide()
    {
        touchActive = false;
        yield return Wait.Seconds(RearmSeconds);
        (mouse, touchActive) = (Input.PointerPosition, true);
    }

    private int SwipeOf(Vector2 way)
    {
        var rise = way.Normalized.Y;
        if (MathF.Abs(rise) < angleValue)
        {
            return way.X <= -length ? Left : way.X >= length ? Right : None;
        }
        return way.Y <= -length ? Down : rise > angleValue && way.Y >= length ? Up : None;
    }
}
