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

    /// <summary>Seconds for which the model shows its face, then its back, and those that it takes to turn round.</summary>
    private const float FaceSeconds = 1.8f;
    private const float BackSeconds = 3.2f;
    private const float RoundSeconds = 0.7f;

    private float? restingTurn;
    private float? presentedSince;
    private float presentedBy;
    private float timer;

    private ModelView View => field ??= Owner.Require<ModelView>();

    void IDragHandler.Dragged(PointerEvent pointer)
    {
        timer = 0;
        presentedSince = null;
        restingTurn ??= View.Turn - presentedBy;
        View.Turn -= pointer.Delta.X * Speed;
    }

    /// <summary>What is worn behind is seen in turn with the face, until the player takes hold of it.</summary>
    public void Present(bool isWornBehind)
    {
        View.Turn -= presentedBy;
        (presentedSince, presentedBy) = (isWornBehind ? Clock.RealTime : null, 0);
    }

    protected override void Step()
    {
        if (presentedSince is { } start)
        {
            var time = (Clock.RealTime - start) % (FaceSeconds + BackSeconds + 2 * RoundSeconds);
            var away = Math.Clamp((time - FaceSeconds) / RoundSeconds, 0, 1) - Math.Clamp(
                (time - FaceSeconds - RoundSeconds - BackSeconds) / RoundSeconds, 0, 1);
            var turn = 180 * away * away * (3 - 2 * away);
            View.Turn += turn - presentedBy;
            presentedBy = turn;
        }
        timer += Clock.StepLength;
        if (restoreWaitTime > 0 && timer >= restoreWaitTime && restingTurn is { } rest)
        {
            View.Turn = Maths.MoveTowards(View.Turn, rest, rotationSpeed * Clock.StepLength);
        }
    }

    public void TurnBack()
    {
        Present(isWornBehind: false);
        View.Turn = restingTurn ?? View.Turn;
    }
}
