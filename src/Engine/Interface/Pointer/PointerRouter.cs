namespace Tumbleway.Engine;

/// <summary>Turns the pointer into presses, clicks and drags on the interface, once a step.</summary>
public static class PointerRouter
{
    /// <summary>A press that moves this far becomes a drag, if something under it can be dragged.</summary>
    private const float DragFrom = 14;

    private const float RestSeconds = 0.4f;

    /// <summary>For which at least one looks at what was won.</summary>
    private const float SecondsToAdmire = 1.2f;

    /// <summary>So far apart lie two taps of a finger that goes on at one place.</summary>
    private const float Reach = 40;

    private static readonly Key[] Answers = [Key.Enter, Key.Escape, Key.Tab];

    /// <summary>Longer than between two presses of somebody who plays.</summary>
    private const float CalmSeconds = 1;

    /// <summary>Until a card with its answers has come in, and then a moment to read them.</summary>
    private const float SecondsToRead = 1.7f;

    /// <summary>Where <see cref="Pressable"/> tries a button whose middle is covered.</summary>
    private static readonly Vector2[] Probes = [new(0.5f), new(0.1f), new(0.9f), new(0.1f, 0.9f), new(0.9f, 0.1f)];

    private static SceneObject? pressedObject;
    private static IPressHandler? pressed;
    private static IClickHandler? clickable;
    private static IDragHandler? draggable;
    private static bool dragging;
    private static PointerEvent pointer;
    private static Vector2 latestTap;
    private static float restsUntil;

    /// <summary>How long nothing can be pressed, where one is told; 0 for a rest that nobody notices.</summary>
    private static float sleepSeconds;
    private static Action? hurry;
    private static float keysRestUntil;
    private static Key[] askedKeys = [];
    private static float calmFrom;

    /// <summary>The latest press was one of a key.</summary>
    private static bool isByKeys;

    /// <summary>Where the pointer is on the canvas.</summary>
    public static Vector2 Position => Canvas.FromScreen(Input.PointerPosition);

    public static bool IsOverInterface => HitTest.At(Position) is not null;

    /// <summary>The present press, or the last one, went down on the interface.</summary>
    public static bool PressBeganOnInterface => pressedObject is { Exists: true };

    /// <summary>A press went down on the interface in this step.</summary>
    public static bool WasTapped => Input.WasPointerPressed && PressBeganOnInterface;

    /// <summary>Nothing can be pressed for a moment: see <see cref="Rest"/>.</summary>
    public static bool IsResting => Clock.RealTime < restsUntil;

    /// <summary>
    /// For a screen that takes another one's place at a press: the second half of a double press must not reach it.
    /// </summary>
    public static void Rest(float seconds = RestSeconds) =>
        (restsUntil, sleepSeconds, hurry) = (Clock.RealTime + seconds, 0, null);

    /// <summary>For what is there to be looked at: who was pressing when it came doesn't close it by that. No press prolongs it.</summary>
    /// <param name="after">Seconds until all of it is there.</param>
    /// <param name="hurry">Brings all of it at once: a press can't leave what it hasn't shown yet, but shows it sooner.</param>
    public static void RestUntilSeen(float after = 0, Action? hurry = null)
    {
        Rest(after + SecondsToAdmire);
        (sleepSeconds, PointerRouter.hurry) = (after + SecondsToAdmire, hurry);
    }

    /// <summary>The share that is left of the time for which all buttons sleep, from 1 down to 0. To a finger they may be awake before.</summary>
    internal static float Sleep => MathF.Max(
        sleepSeconds > 0 ? Math.Clamp((restsUntil - Clock.RealTime) / sleepSeconds, 0, 1) : 0,
        isByKeys ? Math.Clamp((MathF.Max(askedKeys is [] ? keysRestUntil : 0, calmFrom) - Clock.RealTime) / SecondsToRead, 0, 1) : 0);

    /// <summary>No key presses anything for a moment; a finger does.</summary>
    public static bool AreKeysResting => IsResting || Clock.RealTime < keysRestUntil || IsAwaitingCalm;

    /// <summary>For what opens by itself before somebody who is busy with the keys.</summary>
    /// <param name="asked">Keys that it asks for. They count at once, as nobody was busy with those.</param>
    public static void RestKeys(float seconds, params Key[] asked) => (keysRestUntil, askedKeys) = (Clock.RealTime + seconds, asked);

    /// <summary>The key does now what it says.</summary>
    public static bool Hears(Key key) => !AreKeysResting || (!IsResting && !IsAwaitingCalm && Array.IndexOf(askedKeys, key) >= 0);

    /// <summary>No key does anything, arrows neither: see <see cref="AwaitCalm"/>.</summary>
    public static bool IsAwaitingCalm => Clock.RealTime < calmFrom;

    /// <summary>Nobody presses it to play.</summary>
    public static bool IsAnswer(Key key) => Array.IndexOf(Answers, key) >= 0;

    /// <summary>
    /// For a question that interrupts somebody in the heat of a game. Whoever goes on pressing as before hasn't seen it yet, so the keys rest
    /// until it could be read, and they have been left alone for a moment.
    /// </summary>
    public static void AwaitCalm() => calmFrom = Clock.RealTime + SecondsToRead;

    /// <summary>The buttons that a player could press now: shown, switched on and not covered.</summary>
    public static List<Button> Pressable()
    {
        List<Button> buttons = [];
        foreach (var canvas in Canvas.Shown)
        {
            canvas.Owner.GetAllInChildren(into: buttons);
        }
        buttons.RemoveAll(static button => PressPoint(button) is null);
        return buttons;
    }

    /// <summary>A point of the canvas where a press reaches the button.</summary>
    public static Vector2? PressPoint(Button button) => button.Interactable && !IsResting
        ? FreePoint(button, static (button, hit) => HitTest.HandlerOf<IClickHandler>(hit) == button)
        : null;

    /// <summary>Something of it isn't covered, also while it can't be pressed.</summary>
    public static bool IsInSight(Button button) =>
        button is { Exists: true, Owner.IsActiveInWorld: true }
        && FreePoint(button, static (button, hit) => hit.IsWithin(button.Owner)) is not null;

    private static Vector2? FreePoint(Button button, Func<Button, SceneObject, bool> isHit)
    {
        var bounds = button.Layout.CanvasBounds.Within(button.Owner.GetInParents<WideLayer>() is null ? Canvas.Area : Canvas.WideArea);
        foreach (var probe in Probes)
        {
            if (HitTest.At(bounds.At(probe)) is { } hit && isHit(button, hit))
            {
                return bounds.At(probe);
            }
        }
        return null;
    }

    /// <summary>How far a place must move up so that a finger that taps on doesn't reach it.</summary>
    public static float WayAboveFinger(Rect place) =>
        !isByKeys && place.Grown(Reach).Contains(latestTap) ? latestTap.Y + Reach + 1 - place.Min.Y : 0;

    /// <summary>A whole tap at once, for scripts and bots.</summary>
    public static void Tap(Vector2 point)
    {
        Press(point);
        Release();
    }

    internal static void Reset()
    {
        restsUntil = sleepSeconds = keysRestUntil = calmFrom = 0;
        hurry = null;
        isByKeys = false;
        Tapping.Aim = null;
        Tapping.ByFinger.End();
        Tapping.ByKeys.End();
        Tapping.ForgetBlows();
    }

    internal static bool IsUnderFinger(IClickHandler target) =>
        target is not Button button || button.Layout.CanvasBounds.Grown(Reach).Contains(latestTap);

    internal static void Step()
    {
        Tapping.ByFinger.Step();
        Tapping.ByKeys.Step();
        isByKeys = !Input.WasPointerPressed && (isByKeys || Input.WasAnyPressed);
        if (IsAwaitingCalm && Input.WasAnyPressed && !Array.Exists(Answers, Input.WasPressed))
        {
            calmFrom = MathF.Max(calmFrom, Clock.RealTime + CalmSeconds);
        }
        if (IsResting && (Input.WasPressed(Key.Enter) || Input.WasPressed(Key.Space)))
        {
            PressTooEarly();
        }
        if (Input.WasPointerPressed)
        {
            Tapping.ByKeys.End();
            Press(Position);
        }
        else if (Input.WasAnyPressed || (Input.PointerDelta != Vector2.Zero && Vector2.Distance(Position, latestTap) > Reach))
        {
            Tapping.ByFinger.End();
        }
        Move(Position);
        if (!Input.IsPointerDown || Tapping.ByFinger.HasInsisted)
        {
            Release();
        }
        if (Input.Wheel != 0)
        {
            HitTest.HandlerOf<IWheelHandler>(HitTest.At(Position))?.WheelTurned(Input.Wheel);
        }
    }

    /// <summary>A handler that was destroyed or hidden in the middle of a gesture hears no more of it.</summary>
    private static T? Alive<T>(T? handler)
        where T : class => handler is Component { Exists: true, Owner.IsActiveInWorld: true } ? handler : null;

    private static void Press(Vector2 point)
    {
        LetGo();
        Tapping.NoteBlow();
        if (IsResting)
        {
            PressTooEarly();
            if (HitTest.HandlerOf<IClickHandler>(HitTest.At(point)) is Button { Sleep: > 0 } sleeper)
            {
                sleeper.Refuse();
            }
            return;
        }

        pointer = new PointerEvent(point, point, Vector2.Zero);
        if (Vector2.Distance(point, latestTap) > Reach)
        {
            Tapping.ByFinger.End();
        }
        latestTap = point;
        pressedObject = HitTest.At(point);
        draggable = HitTest.HandlerOf<IDragHandler>(pressedObject);
        var target = HitTest.HandlerOf<IClickHandler>(pressedObject);
        clickable = target;
        if (Tapping.ByFinger.Press(target))
        {
            pressed = HitTest.HandlerOf<IPressHandler>(pressedObject);
            pressed?.PointerPressed(pointer);
        }
        else
        {
            Tapping.ByFinger.Hold(target!);
            target!.PointerStrayed();
        }
    }

    private static void PressTooEarly()
    {
        if (hurry is { } show)
        {
            hurry = null;
            if (restsUntil > Clock.RealTime + SecondsToAdmire)
            {
                RestUntilSeen();
            }
            show();
        }
    }

    private static void Move(Vector2 point)
    {
        pointer = pointer with { Position = point, Delta = point - pointer.Position };
        if (!dragging && Alive(draggable) is { } target && pointer.Travel.Length() >= DragFrom)
        {
            dragging = true;
            clickable = null;
            Tapping.ByFinger.LetGo();
            if (!ReferenceEquals(pressed, target))
            {
                Alive(pressed)?.PointerReleased(pointer);
                pressed = null;
            }
            target.DragBegan(pointer);
        }
        if (dragging)
        {
            Alive(draggable)?.Dragged(pointer);
        }
    }

    private static void Release()
    {
        var candidate = clickable;
        var (isAsleep, wasRefused) = (Alive(candidate) is { } sleeper && Tapping.ByFinger.IsAsleep(sleeper), Tapping.ByFinger.IsHeld);
        LetGo();
        if (Alive(candidate) is not { } target || HitTest.HandlerOf<IClickHandler>(HitTest.At(pointer.Position)) != target)
        {
            return;
        }
        if (!isAsleep)
        {
            Tapping.ByFinger.Enjoy(target);
            target.PointerClicked(pointer);
        }
        else if (!wasRefused)
        {
            // It has become something else under the pressing finger.
            target.PointerStrayed();
        }
    }

    private static void LetGo()
    {
        var (wasPressed, wasDragged) = (pressed, dragging ? draggable : null);
        (pressed, clickable, draggable, dragging) = (null, null, null, false);
        Tapping.ByFinger.LetGo();
        Alive(wasPressed)?.PointerReleased(pointer);
        Alive(wasDragged)?.DragEnded(pointer);
    }
}
