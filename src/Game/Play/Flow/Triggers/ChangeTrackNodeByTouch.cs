namespace Tumbleway.Game;

/// <summary>A junction: switches the hero's piece to another path if the player swipes that way inside it.</summary>
public sealed class ChangeTrackNodeByTouch : Component
{
    public TurnDir turnInput;

    /// <summary>Markers along the old road; those that the hero has passed decide the lane on the new one.</summary>
    public SceneObject[] points = [];

    public int roadID = 1;
    public bool changeMapRandom;

    protected override void ContactBegan(Shape other) => other.Owner.Get<PlayerControl>()?.character.turnInput = TurnDir.None;

    protected override void ContactStayed(Shape other)
    {
        if (other.Owner.Get<PlayerControl>() is not { } hero || GroundManager.instance is not { curGround: { } piece } road
            || piece.curRoadID == roadID || hero.character.turnInput != turnInput)
        {
            return;
        }
        piece.SetTrackNode(roadID);
        if (road.nextMapGround is { } last && last.HasPath(roadID))
        {
            last.SetTrackNode(roadID);
        }
        hero.character.trackId = -LastPassed(hero.Owner);
        if (changeMapRandom)
        {
            road.ChangeMapRandom(roadID);
        }
    }

    private int LastPassed(SceneObject hero) =>
        Array.FindLastIndex(points, point => Vector3.Dot(hero.Forward, point.Position - hero.Position) <= 0);
}
