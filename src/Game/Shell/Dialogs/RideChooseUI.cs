namespace Tumbleway.Game;

/// <summary>A look at a ride animal, from a camera that turns back to the hero afterwards. No screen opens it.</summary>
public sealed class RideChooseUI : Component
{
    public const string Name = PanelNames.RideChoosePanel;

    public SceneObject? buyBtn;
    public int rideID;

    public void OnClose()
    {
        GameHelper.HidePanelPoor(Name);
        World.Find("Start")?.Send("cameraBackFromRider");
    }
}
