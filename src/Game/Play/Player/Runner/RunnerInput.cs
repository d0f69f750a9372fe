namespace Tumbleway.Game;

/// <summary>Turns drags of the pointer and keys into a runner's swipes.</summary>
public static class RunnerInput
{
    private const float SwipeDepth = 2;

    private static readonly (Key Key, SwipeDir Direction)[] Keys =
    [
        (Key.W, SwipeDir.Up), (Key.Up, SwipeDir.Up), (Key.Space, SwipeDir.Up),
        (Key.S, SwipeDir.Down), (Key.Down, SwipeDir.Down),
        (Key.A, SwipeDir.Left), (Key.Left, SwipeDir.Left),
        (Key.D, SwipeDir.Right), (Key.Right, SwipeDir.Right),
    ];

    static RunnerInput() => World.WasReset += static () => IsByPointer = false;

    /// <summary>The latest step was a drag. Whoever has pressed some key since still steers with a pointer.</summary>
    public static bool IsByPointer { get; private set; }

    public static bool IsKeyPressed => Array.Exists(Keys, binding => Input.WasPressed(binding.Key));

    /// <summary>Where a key steers that was pressed in this step. Space means other things, too, and doesn't count.</summary>
    public static SwipeDir? PressedDirection
    {
        get
        {
            var pressed = Array.FindIndex(Keys, binding => binding.Key != Key.Space && Input.WasPressed(binding.Key));
            return pressed < 0 ? null : Keys[pressed].Direction;
        }
    }

    extension(CharacterControl runner)
    {
        public void HandleControls()
        {
            if (runner.TakeDrag() is { } direction)
            {
                runner.HandleSwipe(direction);
            }
        }

        /// <summary>A drag counts once, as soon as it is long enough, and not only when the finger lifts.</summary>
        public SwipeDir? TakeDrag()
        {
            if (Input.WasPointerPressed)
            {
                runner.currentSwipe = new Swipe(Input.PointerPosition, Input.PointerPosition, Clock.Time, Clock.Time);
            }
            else if (!Input.IsPointerDown && !Input.WasPointerReleased)
            {
                runner.currentSwipe = null;
            }

            if (runner.currentSwipe is not { } begun)
            {
                return null;
            }
            var direction = runner.AnalyzeSwipe(begun with { end = Input.PointerPosition, endTime = Clock.Time });
            if (direction is SwipeDir.Middle or SwipeDir.None)
            {
                return null;
            }
            runner.currentSwipe = null;
            IsByPointer = true;
            return direction;
        }

        /// <summary>The keyboard.</summary>
        public void HandleDebugControls()
        {
            if (Device.HasDeveloperTools)
            {
                TryEffects();
            }
            foreach (var (key, direction) in Keys)
            {
                // Space uses what one holds in a race, and otherwise jumps.
                if (!Input.WasPressed(key) || (key == Key.Space && runner.characterData.canUseBufferItem()))
                {
                    continue;
                }
                if (runner.isRowing && direction is (SwipeDir.Up or SwipeDir.Down))
                {
                    return;
                }
                IsByPointer = false;
                runner.HandleSwipe(direction);
            }
        }

        /// <summary>An exact diagonal counts as up or down.</summary>
        public SwipeDir AnalyzeSwipe(Swipe swipe)
        {
            if (CameraFollow.Instance?.cam is not { } camera)
            {
                return SwipeDir.None;
            }
            var from = camera.ScreenToWorld(new Vector3(swipe.start, SwipeDepth));
            var to = camera.ScreenToWorld(new Vector3(swipe.end, SwipeDepth));
            if (Vector3.Distance(from, to) < runner.swipe.distanceMin)
            {
                return SwipeDir.Middle;
            }

            var drag = swipe.end - swipe.start;
            return drag == Vector2.Zero ? SwipeDir.None
                : MathF.Abs(drag.Y) >= MathF.Abs(drag.X) ? drag.Y > 0 ? SwipeDir.Up : SwipeDir.Down
                : drag.X < 0 ? SwipeDir.Left : SwipeDir.Right;
        }
    }

    private static void TryEffects()
    {
        var profile = DataController.instance;
        if (Input.WasPressed(Key.Digit1))
        {
            CameraFollow.Instance?.upDownEffect.StartEffect();
            profile?.onEvent1?.Invoke();
        }
        if (Input.WasPressed(Key.Digit2))
        {
            profile?.onEvent2?.Invoke();
        }
        if (Input.WasPressed(Key.Digit3))
        {
            profile?.onEvent3?.Invoke();
        }
    }

    /// <summary>Whether a swipe is the one that a tutorial prompt asks for.</summary>
    public static bool Answers(this SwipeDir direction, Gesture gesture) =>
        (gesture, direction) is (Gesture.Left, SwipeDir.Left) or (Gesture.Right, SwipeDir.Right)
            or (Gesture.Up, SwipeDir.Up) or (Gesture.Down, SwipeDir.Down);
}
