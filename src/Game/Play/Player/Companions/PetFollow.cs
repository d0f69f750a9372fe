namespace Tumbleway.Game;

/// <summary>
/// Lets a pet beside the hero do everything a beat later: it slides after a change of lane and hops after a jump. It keeps to its own
/// side, so that the hero never runs through it.
/// </summary>
public sealed class PetFollow : Component
{
    /// <summary>The beat, in steps.</summary>
    public int delay = 8;

    /// <summary>The farthest that it falls behind, to the side and in height.</summary>
    public Vector2 reach = new(1.6f, 1.8f);

    /// <summary>How far it may come nearer to the hero.</summary>
    public float nearest = 0.35f;

    /// <summary>The share of the way to its place that it makes in a step.</summary>
    public float softness = 0.35f;

    private Vector2[] moves = [];
    private Vector2 lag;
    private Vector2 offset;
    private Vector3? last;
    private int next;

    private SceneObject Hero => PlayerControl.Instance!.Owner;

    protected override void Activated()
    {
        moves = new Vector2[Math.Max(1, delay)];
        (lag, offset, last, next) = (default, default, null, 0);
    }

    protected override void LateStep()
    {
        if (!Master.IsGameRun || PlayerControl.Instance is null)
        {
            return;
        }

        var way = Hero.Position - (last ?? Hero.Position);
        last = Hero.Position;
        var move = new Vector2(Vector3.Dot(way, Hero.Right), Vector3.Dot(way, Hero.Up));
        lag += move - moves[next];
        (moves[next], next) = (move, (next + 1) % moves.Length);

        // The pet is at the hero's right.
        var goal = new Vector2(Math.Clamp(-lag.X, -nearest, reach.X), Math.Clamp(-lag.Y, -reach.Y, reach.Y));
        offset = Vector2.Lerp(offset, goal, softness);
        Owner.LocalPosition = new Vector3(offset, 0);
    }
}
