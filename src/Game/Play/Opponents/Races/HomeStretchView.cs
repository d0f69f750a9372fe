namespace Tumbleway.Game;

/// <summary>
/// In a race the picture is wide enough for who runs in the next lane. On the last metres it opens, so that who leads sees how close behind
/// the others are.
/// </summary>
public sealed class HomeStretchView : Component
{
    public float heightMulti = 1.5f;
    public float distanceMulti = 1.6f;

    // The same before the last metres.
    public float heightInCompany = 1.2f;
    public float distanceInCompany = 1.25f;

    /// <summary>The distance that this has asked the camera for; 0 while it follows as usual.</summary>
    private float asked;

    protected override void Step()
    {
        if (Master.IsGameRun && DataController.IsRace)
        {
            var (height, distance) = RacerPace.IsOnHomeStretch ? (heightMulti, distanceMulti) : (heightInCompany, distanceInCompany);
            if (asked < distance)
            {
                asked = distance;
                GameEventDispatcher.dispatcherEvent(this, ChangeCameraAttriEvent.Reused(0, height, distance, 0));
            }
        }
        else if (asked > 0 && Master.GameState is not (GameState.Running or GameState.Pause))
        {
            asked = 0;
            if (Master.GameState != GameState.PKEnd)
            {
                // The winners' own view holds until the picture is white.
                GameEventDispatcher.dispatcherEvent(this, ChangeCameraAttriEvent.UsualView);
            }
        }
    }
}
