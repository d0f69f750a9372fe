namespace Tumbleway.Game;

/// <summary>
/// Keeps a race in the picture. Each racer has a wish: to be some metres before the hero, beside, or just behind. The wishes go round, never
/// two alike, so that there is always somebody to catch and places change before one's eyes. In the last metres nobody wishes any more.
/// </summary>
public static class RacePack
{
    /// <summary>Metres before the line where all run as fast as they can.</summary>
    public const float FinalDash = 140;

    private const float WishSeconds = 6;

    /// <summary>Metres a second by which a racer speeds up or slows down for each metre that it is away from its wish, and at most.</summary>
    private const float Eagerness = 0.8f;
    private const float Swing = 4;

    /// <summary>Who is out of the picture hurries back into it.</summary>
    private const float OutOfPicture = -7;
    private const float Hurry = 10;

    /// <summary>
    /// Ahead, and so near that a hero fills the lane; beside; and a moment behind, where its breath is on one's neck. No two neighbours are
    /// both behind, so that somebody is always ahead.
    /// </summary>
    private static readonly float[] Wishes = [10, 3, 6, -0.8f, 8];

    /// <summary>So far behind, the hero no longer sees anybody.</summary>
    private const float Unseen = -4.5f;
    private const float CalledTo = 5;
    private const float CalledEagerness = 1.6f;

    /// <summary>Who has fallen further behind is put there: just out of the picture, so that it is soon back in it.</summary>
    private const float LongestLag = 7;

    /// <summary>At the hero's shoulder one still sees a rival in the next lane.</summary>
    private const float Shoulder = 1;

    /// <summary>Metres between two racers at the line, and metres a second by which anybody can run faster or slower on the way there.</summary>
    private const float Apart = 1.5f;
    private const float Spare = 4;

    /// <summary>When a hero has left everybody behind, the next one puts on a spurt, as a race alone is no race.</summary>
    public static bool IsCalled(NPCControl racer, float lead) => lead <= Unseen && IsNext(racer);

    /// <summary>Metres that it falls behind at most. However fast the hero gets away, the next one hangs on until the last stretch.</summary>
    public static float LagOf(NPCControl racer) => !HomeStretchView.IsOnHomeStretch && IsNext(racer) ? Shoulder : LongestLag;

    /// <summary>The speed at which it runs the last metres, whatever happens to the hero meanwhile.</summary>
    /// <param name="victory">By so many metres a hero who doesn't stumble there beats the first of the others.</param>
    /// <param name="place">Each is beaten by the one before it.</param>
    public static float SpeedOfDash(float lead, float victory, int place, float wayLeft, float roadSpeed) =>
        roadSpeed - Math.Clamp((lead + victory + Apart * place) / MathF.Max(1, wayLeft / roadSpeed), -Spare, Spare);

    private static bool IsNext(NPCControl racer)
    {
        if (racer.BuffProps.IsHeldUp)
        {
            return false;
        }
        var wins = false; // against one who is level with it
        foreach (var other in NPCControl.OnRoad)
        {
            wins |= other == racer;
            var lead = other.Owner.Position.Z - racer.Owner.Position.Z;
            if (other != racer && !other.BuffProps.IsHeldUp && (lead > 0 || (lead == 0 && !wins)))
            {
                return false;
            }
        }
        return true;
    }

    public static float SpeedOfCalled(float lead, float roadSpeed) => roadSpeed + MathF.Min(Hurry, (CalledTo - lead) * CalledEagerness);

    public static float WishOf(int racer, float time) => Wishes[((int)(time / WishSeconds) + racer) % Wishes.Length];

    /// <summary>The speed that brings it there. It swings round the road's, so that a hero who is quicker gets away, and one who stumbles falls behind.</summary>
    public static float SpeedFor(float wish, float lead, float roadSpeed) =>
        roadSpeed + Math.Clamp((wish - lead) * Eagerness, -Swing, lead < OutOfPicture ? Hurry : Swing);
}
