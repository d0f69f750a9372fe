namespace Tumbleway.Engine;

public interface IDragHandler : IPointerHandler
{
    void DragBegan(PointerEvent pointer)
    {
    }

    void Dragged(PointerEvent pointer)
    {
    }

    void DragEnded(PointerEvent pointer)
    {
    }
}
