namespace Tumbleway.Game;

/// <summary>The hand that shows where to press next. All places are canvas points.</summary>
public sealed class TutorialPointer : Component
{
    private const float AwaySeconds = 0.5f;

    /// <summary>Canvas height below which a hand comes from above.</summary>
    private const float LowRow = -300;

    /// <summary>Canvas height above which a hand in the middle comes from below.</summary>
    private const float HighRow = 450;

    /// <summary>Canvas distance from the middle within which a hand from there would lie on a button's neighbours.</summary>
    private const float InnerSeats = 240;

    /// <summary>Nearer to the middle a button has others at both sides.</summary>
    private const float InnermostSeats = 60;

    private static TutorialPointer? latest;

    /// <summary>Its own position is the spot that it taps.</summary>
    public SceneObject _pointer = null!;

    private SceneObject? target;

    /// <summary>How it stands at a target that covers this.</summary>
    private Func<Rect, (Vector2 Point, Vector2 Scale, float Degrees)> seat = static _ => default;

    /// <summary>Where it last saw its target.</summary>
    private Vector2 seenAt;

    public PointingHand Hand => field ??= _pointer.Require<PointingHand>();

    /// <summary>What the latest hand points at.</summary>
    public static SceneObject? Target =>
        latest.OrNull() is { IsVisible: true, Owner.IsActiveInWorld: true } hand ? hand.target.OrNull() : null;

    /// <summary>It points at something, which may be hidden for a moment.</summary>
    public bool IsVisible { get; private set; }

    public static bool IsOnTop(Vector2 point) => point.Y > 0;

    public static bool IsOnRight(Vector2 point) => point.X > 0;

    public static bool IsOnBottom(Vector2 point) => !IsOnTop(point);

    public static bool IsOnLeft(Vector2 point) => !IsOnRight(point);

    public static Quaternion Turned(float degrees) => Quaternion.CreateFromAxisAngle(Vector3.UnitZ, float.DegreesToRadians(degrees));

    /// <summary>Where a point of the world is seen.</summary>
    public static Vector2 ConvertWorldToCanvasPoint(Vector3 point) =>
        Camera.Main is { } camera ? Canvas.FromScreen(camera.WorldToScreen(point).XY) : Vector2.Zero;

    public void ShowPointerOver(SceneObject element, Vector2 offset = default) => Follow(element, bounds => PoseAt(bounds.Centre + offset));

    /// <summary>
    /// How a hand points at a button that has its name below: from above where it stands low or in the middle, from outside where it is the outer
    /// one of a row there, or else from the middle of the screen.
    /// </summary>
    public static (Vector2 Point, Vector2 Scale, float Degrees) PoseBeside(Rect button, bool isFromMiddle = false)
    {
        var side = IsOnRight(button.Centre) ? -1 : 1;
        var across = MathF.Abs(button.Centre.X);
        return !isFromMiddle && button.Centre.Y < LowRow ? (button.At(new(0.5f, 0.8f)), new(-side, -1), 0) // outwards, as the hero's arrows lie above
            : !isFromMiddle && across < InnerSeats && button.Centre.Y > HighRow ? (button.At(new(0.5f, 0.2f)), Vector2.One, 0)
            : !isFromMiddle && across < InnermostSeats ? (button.At(new(0.5f, 0.9f)), new(side, -1), 0)
            : !isFromMiddle && across < InnerSeats ? (button.At(new(0.5f - 0.4f * side, 0.5f)), new(-side, 1), -90 * side)
            : (button.At(new(0.5f + 0.4f * side, 0.5f)), new(side, 1), 90 * side);
    }

    public void ShowPointerBeside(SceneObject element, bool isFromMiddle = false) => Follow(element, bounds => PoseBeside(bounds, isFromMiddle));

    public void Hide()
    {
        Tweens.Kill(this);
        target = null;
        IsVisible = _pointer.Active = false;
    }

    /// <summary>Buttons move up when one beside them goes, and some go themselves: the hand never points at the gap.</summary>
    protected override void LateStep()
    {
        if (!IsVisible)
        {
            return;
        }
        _pointer.Active = target.OrNull()?.IsActiveInWorld == true;
        if (_pointer.Active && target!.Layout().CanvasBounds.Centre != seenAt)
        {
            Place();
        }
    }

    /// <summary>In two corners the hand comes from the middle of the screen, so that it stays in view.</summary>
    private static (Vector2 Point, Vector2 Scale, float Degrees) PoseAt(Vector2 point)
    {
        var isMirrored = IsOnTop(point) && IsOnRight(point);
        var isFromAbove = IsOnBottom(point) && IsOnLeft(point);
        return (point, new(isMirrored ? -1 : 1, isFromAbove ? -1 : 1), 0);
    }

    /// <summary>A hand that is shown goes away first and comes back at the new place.</summary>
    private void Follow(SceneObject element, Func<Rect, (Vector2 Point, Vector2 Scale, float Degrees)> pose)
    {
        var wasVisible = IsVisible;
        Hide();
        (latest, target, seat) = (this, element, pose);
        if (wasVisible)
        {
            Tweens.Sequence(Owner).ThenWait(AwaySeconds).ThenCall(Appear).Named(this);
        }
        else
        {
            Appear();
        }
    }

    private void Appear()
    {
        IsVisible = _pointer.Active = true;
        Place();
    }

    private void Place()
    {
        var bounds = target!.Layout().CanvasBounds;
        seenAt = bounds.Centre;
        var (point, scale, degrees) = seat(bounds);
        _pointer.Position = new Vector3(point, _pointer.Position.Z);
        _pointer.LocalRotation = Turned(degrees);
        _pointer.LocalScale = new Vector3(scale, 1);
    }
}
