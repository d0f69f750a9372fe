namespace Tumbleway.Engine;

/// <summary>
/// Keys and the one pointer (mouse or finger) as a step sees them. The window, scripts and tests all feed it the same way;
/// a press and a release that fall between two steps are spread over two, so that neither is lost.
/// </summary>
public static class Input
{
    private static readonly Queue<(Key Key, bool IsDown)> KeyChanges = [];
    private static readonly Queue<(Vector2 Position, bool IsDown)> PointerChanges = [];
    private static ulong held;
    private static ulong changed;
    private static string typed = "";
    private static float wheel;

    /// <summary>In screen units: (0, 0) at the bottom left, <see cref="Device.ScreenSize"/> at the top right.</summary>
    public static Vector2 PointerPosition { get; private set; }

    public static Vector2 PointerDelta { get; private set; }
    public static bool IsPointerDown { get; private set; }
    public static bool WasPointerPressed { get; private set; }
    public static bool WasPointerReleased { get; private set; }
    public static string TypedText { get; private set; } = "";

    /// <summary>Notches of the mouse wheel in this step; up is positive.</summary>
    public static float Wheel { get; private set; }

    /// <summary>-1, 0 or 1 from the left and right keys; also stands in for tilting the device.</summary>
    public static float Horizontal => (IsDown(Key.Right) || IsDown(Key.D) ? 1 : 0) - (IsDown(Key.Left) || IsDown(Key.A) ? 1 : 0);

    public static bool IsDown(Key key) => (held & Bit(key)) != 0;

    /// <summary>Any key went down in this step.</summary>
    public static bool WasAnyPressed => (held & changed) != 0;

    public static bool WasPressed(Key key) => (held & changed & Bit(key)) != 0;

    public static bool WasReleased(Key key) => (~held & changed & Bit(key)) != 0;

    public static void FeedKey(Key key, bool isDown) => KeyChanges.Enqueue((key, isDown));

    /// <summary>Presses the key in the next step and lets it go in the one after.</summary>
    public static void FeedKeyStroke(Key key)
    {
        FeedKey(key, true);
        FeedKey(key, false);
    }

    public static void FeedPointer(Vector2 position, bool isDown) => PointerChanges.Enqueue((position, isDown));

    public static void FeedTap(Vector2 position)
    {
        FeedPointer(position, true);
        FeedPointer(position, false);
    }

    public static void FeedText(string text) => typed += text;

    public static void FeedWheel(float notches) => wheel += notches;

    internal static void BeginStep()
    {
        TakeKeyChanges();
        TakePointerChanges();
        (TypedText, typed) = (typed, "");
        (Wheel, wheel) = (wheel, 0);
    }

    internal static void Reset()
    {
        KeyChanges.Clear();
        PointerChanges.Clear();
        (held, typed, wheel, IsPointerDown, PointerPosition) = (0, "", 0, false, Vector2.Zero);
        BeginStep();
    }

    private static ulong Bit(Key key) => 1UL << (int)key;

    private static void TakeKeyChanges()
    {
        changed = 0;
        while (KeyChanges.TryPeek(out var change) && (changed & Bit(change.Key)) == 0)
        {
            KeyChanges.Dequeue();
            if (IsDown(change.Key) != change.IsDown)
            {
                held ^= Bit(change.Key);
                changed |= Bit(change.Key);
            }
        }
    }

    private static void TakePointerChanges()
    {
        var (start, wasDown) = (PointerPosition, IsPointerDown);
        while (IsPointerDown == wasDown && PointerChanges.TryDequeue(out var change))
        {
            (PointerPosition, IsPointerDown) = change;
        }
        WasPointerPressed = IsPointerDown && !wasDown;
        WasPointerReleased = wasDown && !IsPointerDown;
        PointerDelta = WasPointerPressed ? Vector2.Zero : PointerPosition - start;
    }
}
