/*
 * Press, drag and release all turn the pointer's place along the track into the slider's share.
 */
namespace Tumbleway.Engine;

/// <summary>Lets the pointer set the slider on the same object.</summary>
public sealed class SliderGrip : Element, IPressHandler, IDragHandler
{
    void IPressHandler.PointerPressed(PointerEvent pointer) => Follow(pointer);

    void IPressHandler.PointerReleased(PointerEvent pointer) => Follow(pointer);

    void IDragHandler.Dragged(PointerEvent pointer) => Follow(pointer);

    private void Follow(PointerEvent pointer)
    {
        if (Owner.Get<Slider>() is { } slider)
        {
            // The handle is anchored by share within its parent, so that parent is the track.
            var track = slider.Handle?.Owner.Parent?.Layout() ?? Layout;
            // At 50 on a track from -100 to 100 the share is 0.75; past the ends, Slider.Value
            // clamps on reading.
            slider.Share = (track.FromCanvas(pointer.Position).X - track.Rect.Min.X) / track.Width;
        }
    }
}
