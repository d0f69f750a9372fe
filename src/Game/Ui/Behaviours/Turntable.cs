namespace Tumbleway.Game;

/// <summary>Lets the player turn what stands in the <see cref="ModelView"/> beside it by dragging.</summary>
public sealed class Turntable : Element, IDragHandler
{
    /// <summary>Degrees for each unit of the screen.</summary>
    public float Speed = 0.6f;

    private float? restingTurn;

    private ModelView View => field ??= Owner.Require<ModelView>();

    void IDragHandler.Dragged(PointerEvent pointer)
    {
        restingTurn ??= View.Turn;
        View.Turn -= pointer.Delta.X * Speed;
    }

    public void TurnBack() => View.Turn = restingTurn ?? View.Turn;
}
