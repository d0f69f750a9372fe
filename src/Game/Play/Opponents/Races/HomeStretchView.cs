namespace Tumbleway.Game;

/// <summary>On the last metres of a race the picture opens, so that who leads sees how close behind the others are.</summary>
public sealed class HomeStretchView : Component
{
    public float heightMulti = 1.5f;
    public float distanceMulti = 1.6f;

    private bool isOpen;

    /// <summary>The hero runs the last metres of a race, of whatever kind.</summary>
    public static bool IsOnHomeStretch => Master.IsGameRun && (DataController.isPkMode
        ? DataController.instance!.CurPKRoadLength - DynamicData.RunDistance is > 0 and < RacePack.FinalDash
        : RacerPace.IsFinalDash);

    protected override void Step()
    {
        if (!isOpen && IsOnHomeStretch)
        {
            isOpen = true;
            GameEventDispatcher.dispatcherEvent(this, ChangeCameraAttriEvent.Reused(0, heightMulti, distanceMulti, 0));
        }
        else if (isOpen && Master.GameState is not (GameState.Running or GameState.Pause))
        {
            isOpen = false;
            if (Master.GameState != GameState.PKEnd)
            {
                // The winners' own view holds until the picture is white.
                GameEventDispatcher.dispatcherEvent(this, ChangeCameraAttriEvent.UsualView);
            }
        }
    }
}
