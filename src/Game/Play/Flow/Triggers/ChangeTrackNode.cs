namespace Tumbleway.Game;

/// <summary>Switches the hero's piece to another path as the hero passes.</summary>
public sealed class ChangeTrackNode : Component
{
    private const int ForkPath = 2;

    public int roadID = 1;
    public bool changeMapRandom;

    protected override void ContactBegan(Shape other)
    {
        if (other.Owner != PlayerControl.Instance?.Owner || GroundManager.instance is not { curGround: { } piece } road)
        {
            return;
        }
        if (changeMapRandom && roadID == ForkPath)
        {
            road.ChangeMapRandom(ForkPath);
        }
        if (piece.roadID != roadID)
        {
            piece.SetTrackNode(roadID);
            road.ResetNextMapByChangeTrack();
        }
    }
}
