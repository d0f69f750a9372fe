namespace Tumbleway.Game;

/// <summary>On a button that looks as if it could be turned by hand, such as a wheel: a pull does what a press does.</summary>
public sealed class Pull : Element, IDragHandler
{
    void IDragHandler.DragEnded(PointerEvent pointer) => Owner.Require<Button>().Press();
}
