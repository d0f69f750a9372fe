namespace Tumbleway.Game;

/// <summary>Lets the player turn what stands in the <see cref="ModelView"/> beside it by dragging.</summary>
public sealed class Turntable : Element, IDragHandler
{
    /// <summary>Degrees for each unit of the screen.</summary>
    public float Speed = 0.6f;

    /// <summary>Seconds after the last drag in which it turns back by itself; 0 leaves it.</summary>
    public float restoreWaitTime;

    /// <summary>Degrees a second on the way back.</summary>
    public float rotationSpeed = 120;

    private float? restingTurn;
    private float timer;

    private ModelView View => field ??= Owner.Require<ModelView>();

    void IDragHandler.Dragged(PointerEvent pointer)
    {
        timer = 0;
        restingTurn ??= View.Turn;
        View.Turn -= pointer.Delta.X * Speed;
    }

    protected override void Step()
    {
        timer += Clock.StepLength;
        if (restoreWaitTime > 0 && timer >= restoreWaitTime && restingTurn is { } rest)
        {
            View.Turn = Maths.MoveTowards(View.Turn, rest, rotationSpeed * Clock.StepLength);
        }
    }

    public void TurnBack() => View.Turn = restingTurn ?? View.Turn;
}
