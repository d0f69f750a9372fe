namespace Tumbleway.Game;

/// <summary>The hand that shows where to press next. All places are canvas points.</summary>
public sealed class TutorialPointer : Component
{
    private const float AwaySeconds = 0.5f;

    /// <summary>Its own position is the spot that it taps.</summary>
    public SceneObject _pointer = null!;

    public bool IsVisible => _pointer.Active;

    public static bool IsOnTop(Vector2 point) => point.Y > 0;

    public static bool IsOnRight(Vector2 point) => point.X > 0;

    public void ShowPointerOver(SceneObject element, Vector2 offset = default) =>
        ShowPointerAt(element.Layout().CanvasBounds.Centre + offset);

    /// <summary>A hand that is shown goes away first and comes back at the new place.</summary>
    public void ShowPointerAt(Vector2 point)
    {
        var wasVisible = IsVisible;
        Hide();
        if (wasVisible)
        {
            Tweens.Sequence(Owner).ThenWait(AwaySeconds).ThenCall(() => ShowPointerAt(point)).Named(this);
            return;
        }
        _pointer.Position = new Vector3(point, _pointer.Position.Z);
        _pointer.LocalScale = new Vector3(IsOnTop(point) && IsOnRight(point) ? -1 : 1, 1, 1);
        _pointer.Active = true;
    }

    public void Hide()
    {
        Tweens.Kill(this);
        _pointer.Active = false;
    }
}
