/*
 * Tweens its object to PressScale on a press and back to 1 on release or deactivation.
 */
namespace Tumbleway.Game;

/// <summary>Shrinks its object while it is held.</summary>
public sealed class ButtonEffect : Element, IPressHandler
{
    public float PressScale = 0.8f;
    public float scaleTime = 0.2f;

    public void PointerPressed(PointerEvent pointer) => ScaleTo(PressScale);

    public void PointerReleased(PointerEvent pointer) => ScaleTo(1);

    protected override void Deactivated() => ScaleTo(1);

    private void ScaleTo(float scale)
    {
        // A running tween is stopped first, or a quick release would have two tweens pulling at
        // the scale.
        Tweens.Kill(this);
        Tweens.Scale(Owner, scale, scaleTime).Named(this).InRealTime();
    }
}
