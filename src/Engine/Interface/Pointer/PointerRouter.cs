namespace Tumbleway.Engine;

/// <summary>Turns the pointer into presses, clicks and drags on the interface, once a step.</summary>
public static class PointerRouter
{
    /// <summary>A press that moves this far becomes a drag, if something under it can be dragged.</summary>
    private const float DragFrom = 14;

    /// <summary>So far apart lie two taps of a finger that goes on at one place.</summary>
    private const float Reach = 40;

    /// <summary>Where <see cref="Pressable"/> tries a button whose middle is covered.</summary>
    private static readonly Vector2[] Probes = [new(0.5f), new(0.1f), new(0.9f), new(0.1f, 0.9f), new(0.9f, 0.1f)];

    private static readonly Vector2 Nowhere = new(float.NegativeInfinity);

    private static SceneObject? pressedObject;
    private static IPressHandler? pressed;
    private static IClickHandler? clickable;
    private static IDragHandler? draggable;
    private static bool dragging;
    private static PointerEvent pointer;
    private static Vector2 latestTap = Nowhere;

    /// <summary>Was aimed at a moment before it woke, and is pressed then.</summary>
    private static Button? early;

    /// <summary>Where the pointer is on the canvas.</summary>
    public static Vector2 Position => Canvas.FromScreen(Input.PointerPosition);

    public static bool IsOverInterface => HitTest.At(Position) is not null;

    /// <summary>The present press, or the last one, went down on the interface.</summary>
    public static bool PressBeganOnInterface => pressedObject is { Exists: true };

    /// <summary>A press went down on the interface in this step.</summary>
    public static bool WasTapped => Input.WasPointerPressed && PressBeganOnInterface;

    /// <summary>The buttons that a player could press now: shown, switched on and not covered.</summary>
    public static List<Button> Pressable() => Readiness.IsResting ? [] : Reachable();

    /// <summary>The same, also while one has to look first.</summary>
    public static List<Button> Reachable()
    {
        List<Button> buttons = [];
        foreach (var canvas in Canvas.Shown)
        {
            canvas.Owner.GetAllInChildren(into: buttons);
        }
        buttons.RemoveAll(static button => PointOn(button) is null);
        return buttons;
    }

    /// <summary>A point of the canvas where a press reaches the button.</summary>
    public static Vector2? PressPoint(Button button) => Readiness.IsResting ? null : PointOn(button);

    /// <summary>Something of it isn't covered, also while it can't be pressed.</summary>
    public static bool IsInSight(Button button) =>
        button is { Exists: true, Owner.IsActiveInWorld: true } && FreePoint(button) is not null;

    private static Vector2? PointOn(Button button) => button.Interactable ? FreePoint(button) : null;

    private static Vector2? FreePoint(Button button)
    {
        var bounds = button.Layout.CanvasBounds.Within(button.Owner.GetInParents<WideLayer>() is null ? Canvas.Area : Canvas.WideArea);
        foreach (var probe in Probes)
        {
            if (HitTest.HandlerOf<IClickHandler>(HitTest.At(bounds.At(probe))) == button)
            {
                return bounds.At(probe);
            }
        }
        return null;
    }

    /// <summary>How far a place must move up so that a finger that taps on doesn't reach it.</summary>
    public static float WayAboveFinger(Rect place) =>
        Readiness.Finger.IsPressing && place.Grown(Reach).Contains(latestTap) ? latestTap.Y + Reach + 1 - place.Min.Y : 0;

    /// <summary>A whole tap at once, for scripts and bots.</summary>
    public static void Tap(Vector2 point)
    {
        Press(point);
        Release();
    }

    internal static void Reset()
    {
        (latestTap, early) = (Nowhere, null);
        Readiness.Reset();
    }

    internal static bool IsUnderFinger(IClickHandler target) =>
        target is not Button button || button.Layout.CanvasBounds.Grown(Reach).Contains(latestTap);

    internal static void Step()
    {
        Readiness.Step();
        if (Input.WasPointerPressed)
        {
            Readiness.Keys.End();
            Press(Position);
        }
        else if (Input.WasAnyPressed || (Input.PointerDelta != Vector2.Zero && Vector2.Distance(Position, latestTap) > Reach))
        {
            Readiness.Finger.Move();
        }
        if (early is { } button && !Readiness.IsResting)
        {
            early = null;
            if (HitTest.HandlerOf<IClickHandler>(HitTest.At(latestTap)) == button)
            {
                Readiness.Finger.Enjoy(button);
                button.Press();
            }
        }
        Move(Position);
        if (!Input.IsPointerDown || Readiness.Finger.HasInsisted)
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
        early = null;
        var isNewAim = Vector2.Distance(point, latestTap) > Reach;
        if (isNewAim)
        {
            Readiness.Finger.Move();
        }
        latestTap = point;
        if (Readiness.IsResting)
        {
            Readiness.Finger.NoteBusy();
            Readiness.Hurry();
            if (HitTest.HandlerOf<IClickHandler>(HitTest.At(point)) is not Button { Sleep: > 0 } sleeper)
            {
                return;
            }
            if (isNewAim && Readiness.AreAllWaking && Readiness.Taken(sleeper).Stake == Stake.None)
            {
                early = sleeper;
            }
            else
            {
                sleeper.Refuse();
            }
            return;
        }

        pointer = new PointerEvent(point, point, Vector2.Zero);
        pressedObject = HitTest.At(point);
        draggable = HitTest.HandlerOf<IDragHandler>(pressedObject);
        var target = HitTest.HandlerOf<IClickHandler>(pressedObject);
        if (Readiness.Finger.Press(target))
        {
            pressed = HitTest.HandlerOf<IPressHandler>(pressedObject);
            pressed?.PointerPressed(pointer);
        }
        else if (Readiness.Finger.Wished is null)
        {
            return;
        }
        clickable = target;
    }

    private static void Move(Vector2 point)
    {
        pointer = pointer with { Position = point, Delta = point - pointer.Position };
        if (!dragging && Alive(draggable) is { } target && pointer.Travel.Length() >= DragFrom)
        {
            dragging = true;
            clickable = null;
            Readiness.Finger.LetGo();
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
        var isAsleep = Alive(candidate) is { } sleeper && Readiness.Finger.SleepOf(sleeper) > 0;
        LetGo();
        if (Alive(candidate) is not { } target || HitTest.HandlerOf<IClickHandler>(HitTest.At(pointer.Position)) != target)
        {
            return;
        }
        if (isAsleep)
        {
            target.PointerStrayed();
        }
        else
        {
            Readiness.Finger.Enjoy(target);
            target.PointerClicked(pointer);
        }
    }

    private static void LetGo()
    {
        var (wasPressed, wasDragged) = (pressed, dragging ? draggable : null);
        (pressed, clickable, draggable, dragging) = (null, null, null, false);
        Readiness.Finger.LetGo();
        Alive(wasPressed)?.PointerReleased(pointer);
        Alive(wasDragged)?.DragEnded(pointer);
    }
}
