namespace Tumbleway.Game;

/// <summary>A swipe; true when the pointer moved right.</summary>
public delegate void UISliderHandler(bool isRight);

/// <summary>Reports a sideways swipe over its box when the pointer lets go.</summary>
public sealed class UISliderListener : Element, IPressHandler
{
    private const float LeastTravel = 10;

    public event UISliderHandler? OnSlideEvent;

    public void PointerPressed(PointerEvent pointer) { }

    public void PointerReleased(PointerEvent pointer)
    {
        if (MathF.Abs(pointer.Travel.X) > LeastTravel)
        {
            OnSlideEvent?.Invoke(pointer.Travel.X > 0);
        }
    }
}
