namespace Tumbleway.Engine;

public interface IPressHandler : IPointerHandler
{
    void PointerPressed(PointerEvent pointer);

    /// <summary>Also comes when a drag takes the press away.</summary>
    void PointerReleased(PointerEvent pointer);
}
