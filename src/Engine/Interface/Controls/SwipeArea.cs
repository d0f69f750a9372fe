namespace Tumbleway.Engine;

/// <summary>Reports a sideways swipe over its box when the pointer lets go.</summary>
public sealed class SwipeArea : Element, IDragHandler
{
    public Signal SwipedLeft { get; set; } = new();

    public Signal SwipedRight { get; set; } = new();

    public float LeastTravel { get; set; } = 40;

    void IDragHandler.DragEnded(PointerEvent pointer)
    {
        var travel = pointer.Travel;
        if (MathF.Abs(travel.X) >= MathF.Max(LeastTravel, MathF.Abs(travel.Y)))
        {
            (travel.X < 0 ? SwipedLeft : SwipedRight).Raise(Owner);
        }
    }
}
