namespace Tumbleway.Game;

/// <summary>
/// Lets a pet beside the hero do everything a beat later: it slides after a change of lane and hops after a jump. It keeps to its own
/// side, so that the hero never runs through it, and leaps over to the other before the edge of the picture would hide it.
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

    /// <summary>How far it keeps from the hero's middle.</summary>
    public float berth = 1.4f;

    /// <summary>How much higher it flies beside a hero who sits in a mech: in the car, and in the walking machine.</summary>
    public Vector2 mechHeights = new(1, 2.5f);

    /// <summary>A leap to the hero's other side: its height, and its length in seconds.</summary>
    public float leapHeight = 2.1f;

    public float leapSeconds = 0.45f;

    private Vector2[] moves = [];
    private Vector2 lag;
    private Vector2 offset;
    private Vector3? last;
    private int next;

    /// <summary>1 is the hero's right, where the pet is at home, and -1 the left.</summary>
    private float side = 1;

    private int goalSide = 1;
    private float height;

    protected override void Activated()
    {
        moves = new Vector2[Math.Max(1, delay)];
        (lag, offset, last, next) = (default, default, null, 0);
        (side, goalSide, height) = (1, 1, 0);
    }

    protected override void LateStep()
    {
        if (!Master.IsGameRun || PlayerControl.Instance is not { } hero)
        {
            return;
        }

        var body = hero.Owner;
        var way = body.Position - (last ?? body.Position);
        last = body.Position;
        var move = new Vector2(Vector3.Dot(way, body.Right), Vector3.Dot(way, body.Up));
        lag += move - moves[next];
        (moves[next], next) = (move, (next + 1) % moves.Length);

        // Buttons cover both edges of the picture, so an outer lane sends it inwards.
        goalSide = hero.character.trackId == 0 ? goalSide : -hero.character.trackId;
        side = Math.Clamp(side + goalSide * 2 * Clock.Delta / leapSeconds, -1, 1);
        height = float.Lerp(height, hero.IsMechaPerson ? mechHeights.Y : hero.IsMechaCar ? mechHeights.X : 0, softness / 2);

        var behind = goalSide * Math.Clamp(goalSide * -lag.X, -nearest, reach.X);
        offset = Vector2.Lerp(offset, new(behind, Math.Clamp(-lag.Y, -reach.Y, reach.Y)), softness);
        Owner.LocalPosition = new Vector3(offset.X + (side - 1) * berth, offset.Y + height + leapHeight * (1 - side * side), 0);
    }
}
