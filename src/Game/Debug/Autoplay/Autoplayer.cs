namespace Tumbleway.Game;

/// <summary>Plays the game through the same keys and pointer as a person.</summary>
public abstract class Autoplayer
{
    private const int StepsPerDrag = 6;

    private readonly Queue<(Vector2 Position, bool IsDown)> gesture = [];

    /// <summary>Whether it has nothing more to do, so that the program may end.</summary>
    public bool IsDone { get; protected set; }

    /// <summary>Call before each step of the world.</summary>
    public void Step()
    {
        if (gesture.Count == 0 && !IsDone)
        {
            Decide();
        }
        if (gesture.TryDequeue(out var next))
        {
            Input.FeedPointer(next.Position, next.IsDown);
        }
    }

    /// <summary>Called in each step in which no gesture is under way.</summary>
    protected abstract void Decide();

    protected void Tap(Vector2 screenPoint)
    {
        gesture.Enqueue((screenPoint, true));
        gesture.Enqueue((screenPoint, false));
    }

    protected void Press(Button button)
    {
        if (PointerRouter.PressPoint(button) is { } point)
        {
            if (!Readiness.Finger.Counts(button))
            {
                // Whoever means it has moved the pointer since the last press.
                gesture.Enqueue((Vector2.Zero, false));
            }
            Tap(Canvas.ToScreen(point));
        }
    }

    /// <summary>Presses the button whose path ends so, if it can be pressed now.</summary>
    protected bool TryPress(string name)
    {
        var button = PointerRouter.Pressable()
            .Find(candidate => candidate.Owner.Path.Replace(SceneObject.CopySuffix, "").EndsWith("/" + name));
        if (button is not null)
        {
            Press(button);
        }
        return button is not null;
    }

    protected void Drag(Vector2 from, Vector2 to)
    {
        for (var i = 0; i <= StepsPerDrag; i++)
        {
            gesture.Enqueue((Vector2.Lerp(from, to, (float)i / StepsPerDrag), true));
        }
        gesture.Enqueue((to, false));
    }
}
