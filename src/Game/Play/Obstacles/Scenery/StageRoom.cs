namespace Tumbleway.Game;

/// <summary>Whoever plays a part beside the road needs room: as it comes, the lamps and bystanders that the road has there are taken away.</summary>
public sealed class StageRoom : Component
{
    /// <summary>For so long the road may still be laid anew behind a white picture.</summary>
    private const float Seconds = 0.5f;

    // Two corners on the ground, in the frame of the parent, as this itself may move.
    public Vector2 from;
    public Vector2 to;

    private float since;

    protected override void Activated()
    {
        since = 0;
        Clear();
    }

    protected override void Step()
    {
        if (since < Seconds)
        {
            since += Clock.Delta;
            Clear();
        }
    }

    private void Clear()
    {
        if (Owner.Parent is { } stage)
        {
            World.All<BuildGroup>().ForEach(plan => plan.Clear(place => IsInside(stage.PointToLocal(place))));
        }
    }

    private bool IsInside(Vector3 place) => place.X > from.X && place.X < to.X && place.Z > from.Y && place.Z < to.Y;
}
