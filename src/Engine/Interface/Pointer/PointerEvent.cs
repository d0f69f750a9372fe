namespace Tumbleway.Engine;

/// <summary>The pointer in canvas units: where it is, where it went down, and how far it moved in this step.</summary>
public readonly record struct PointerEvent(Vector2 Position, Vector2 PressPosition, Vector2 Delta)
{
    public Vector2 Travel => Position - PressPosition;
}

/// <summary>A component that takes the pointer in its object's box, and from the objects under it.</summary>
public interface IPointerHandler;

public interface IPressHandler : IPointerHandler
{
    void PointerPressed(PointerEvent pointer);

    /// <summary>Also comes when a drag takes the press away.</summary>
    void PointerReleased(PointerEvent pointer);
}

public interface IClickHandler : IPointerHandler
{
    /// <summary>The pointer went down and up on the object, without a drag between.</summary>
    void PointerClicked(PointerEvent pointer);
}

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

public interface IWheelHandler : IPointerHandler
{
    /// <summary>Notches; positive is away from the player.</summary>
    void WheelTurned(float notches);
}
