namespace Tumbleway.Game;

/// <summary>
/// Keeps a race in the picture. Each racer has a wish: to be some metres before the hero, beside, or just behind. The wishes go round, never
/// two alike, so that there is always somebody to catch and places change before one's eyes. In the last metres nobody wishes any more.
/// </summary>
public static class RacePack
{
    /// <summary>Metres before the line where all run as fast as they can.</summary>
    public const float FinalDash = 140;

    /// <summary>Metres a second by which a racer runs faster or slower than the road asks for.</summary>
    public const float Swing = 4;

    /// <summary>Metres between two racers at the line.</summary>
    public const float Apart = 1.5f;

    private const float WishSeconds = 6;

    /// <summary>Metres a second by which a racer speeds up or slows down for each metre that it is away from its wish.</summary>
    private const float Eagerness = 0.8f;

    /// <summary>
    /// A boost leaves everybody behind for a moment. So many metres behind the hero one runs under the buttons, or below the edge of the
    /// picture, and hurries back.
    /// </summary>
    private const float OutOfPicture = -1.7f;
    private const float Hurry = 10;

    /// <summary>Metres a second for each metre behind, so that nobody who hurries shoots past the hero.</summary>
    private const float HurryPerMetre = 3;

    /// <summary>Metres behind the hero where one waits to pass it, and metres before it where the next may come.</summary>
    private const float AtItsHeels = -1.6f;
    private const float Passed = 2.5f;

    /// <summary>Metres between two who wait.</summary>
    private const float Queue = 1.4f;

    /// <summary>
    /// Ahead, and so near that a hero fills the lane; beside; and a moment behind, where its breath is on one's neck. No two neighbours are
    /// both behind, so that somebody is always ahead.
    /// </summary>
    private static readonly float[] Wishes = [10, 3, 6, -0.8f, 8];

    /// <summary>A racer who is so far behind the hero hurries.</summary>
    public static bool IsOutOfPicture(float lead) => lead < OutOfPicture;

    /// <summary>
    /// The speed on the last metres, which brings it to the line so far before a hero who doesn't stumble there. Who is far ahead tires.
    /// </summary>
    public static float SpeedOfDash(float leadAtLine, float lead, float wayLeft, float roadSpeed) =>
        roadSpeed + Math.Clamp((leadAtLine - lead) / MathF.Max(1, wayLeft / roadSpeed), -Hurry, Swing);

    public static float WishOf(int racer, float time) => Wishes[((int)(time / WishSeconds) + racer) % Wishes.Length];

    /// <summary>They pass the hero one after another, so that one sees each place change: who comes next waits at the hero's heels.</summary>
    public static float InTurn(float wish, NPCControl racer, SceneObject hero)
    {
        if (racer.Owner.Position.Z >= hero.Position.Z)
        {
            return wish;
        }
        var before = 0;
        foreach (var other in NPCControl.OnRoad)
        {
            before += other.IsBefore(racer) && other.Owner.Position.Z < hero.Position.Z + Passed ? 1 : 0;
        }
        return before == 0 ? wish : MathF.Min(wish, AtItsHeels - Queue * (before - 1));
    }

    /// <summary>
    /// The speed that brings it there. It swings round the road's, so that a hero who is quicker gets away, and one who stumbles falls behind.
    /// </summary>
    /// <param name="most">By so much a racer in the picture is faster than the road asks for.</param>
    public static float SpeedFor(float wish, float lead, float roadSpeed, float most = Swing) =>
        roadSpeed + (IsOutOfPicture(lead)
            ? Math.Clamp((MathF.Min(0, wish) - lead) * HurryPerMetre, -Swing, Hurry)
            : Math.Clamp((wish - lead) * Eagerness, -Swing, most));
}
