namespace Tumbleway.Game;

/// <summary>
/// Where the keys stand on a new screen: at its first good thing. That is free and leads on, so that nobody pays, starts a video or sets off
/// who didn't go there. Only what one has come for may cost something: the one price that a card asks for, which sleeps until that was read, the
/// ticket of a game, or coins where nothing but the way out is free.
/// </summary>
internal static class KeyChoices
{
    /// <summary>A question of which no free answer is better.</summary>
    private const int Asked = 3;

    /// <summary>A price that is the only answer, beside a way out.</summary>
    private const int Offered = 4;

    /// <summary>What leads on comes before it.</summary>
    private const int Paged = 6;

    /// <summary>Of several gifts the one at which a hand points comes first, and then what the screen is about.</summary>
    /// <returns>Null while it is a question: the player chooses one of its answers.</returns>
    public static KeySpot? First(List<KeySpot> spots)
    {
        if (PointingHand.Among([.. spots.Select(static spot => spot.Button).Where(static button => button.Toll == Toll.Gift)]) is (_, var shown))
        {
            return KeySpot.Find(shown, spots);
        }
        KeySpot? first = null;
        var best = (Rank: int.MaxValue, IsAside: true, Size: 0f);
        var isAsked = Answers(spots) is { Count: > 1 } answers && !answers.Exists(IsCalmAnswer);
        foreach (var spot in spots)
        {
            if (RankOf(spot, isAsked) is { } rank && (rank, !spot.Button.IsMain, -SizeOf(spot.Button)) is var found && found.CompareTo(best) < 0)
            {
                (first, best) = (spot, found);
            }
        }
        if (first is { IsTurned: true } pages && ForPage(spots) is { } deed && IsFree(deed)
            && KeyMap.Neighbour(pages, spots, Vector2.UnitX, default) is { Button.IsForPage: true })
        {
            // Whoever goes to what stands beside the page, such as a hero's power-ups, doesn't want to turn it.
            return KeySpot.Find(deed, spots);
        }
        return best.Rank == Asked ? null : first ?? (spots is [{ Button: { Toll: not Toll.Wish } only }] && IsFree(only) ? spots[0] : null);
    }

    /// <summary>What most players press next. Null where nothing free leads on.</summary>
    public static Button? WayOn(List<KeySpot> spots) =>
        First(spots) is { } first && !IsCalmAnswer(first.Button) && RankOf(first, isAsked: false) is null or (< Paged and not Offered)
            ? first.Button : null;

    /// <summary>For who has been led along and is done with one thing: the next gift, the way on, or the way out.</summary>
    public static Button? Onward(List<KeySpot> spots) =>
        First(spots.FindAll(static spot => spot.Button.Toll is Toll.Gift or Toll.Exit || LeadsOn(spot.Button)))?.Button;

    /// <summary>What the screen is about, if that is free, or else what leads on.</summary>
    public static Button? Main(List<KeySpot> spots) =>
        spots.Find(static spot => spot.Button.IsMain && IsFree(spot.Button)).Button ?? spots.Find(static spot => spot.Button.Toll == Toll.On).Button;

    /// <summary>
    /// What can be done with the thing that one has turned to, at best for nothing. Null where nothing can, as with pages to read.
    /// </summary>
    public static Button? ForPage(List<KeySpot> spots) =>
        spots.Select(static spot => spot.Button).Where(static button => button.IsForPage && button.Toll != Toll.Wish)
            .MinBy(static button => (!IsFree(button), button.Toll == Toll.TooMuch));

    /// <summary>What is too dear takes nothing either, but isn't free.</summary>
    public static bool Costs(Button button) => !IsFree(button) && button.Toll != Toll.TooMuch;

    /// <summary>A press takes nothing.</summary>
    public static bool IsFree(Button button) => !button.UsesUp && button.Toll is not (Toll.Price or Toll.TooMuch or Toll.Film);

    /// <summary>The one answer that takes nothing, as to end a run after a fall. Enter gives it to who sees the frame there and has come to rest.</summary>
    public static bool IsCalmAnswer(Button button) => button is { IsAnswer: true, IsMain: true } && IsFree(button);

    public static bool LeadsOn(Button button) => button.Toll is Toll.On or Toll.Run or Toll.No;

    /// <summary>From the left to the right, or else from below to above. What is too dear is none.</summary>
    public static List<Button> Answers(List<KeySpot> spots) =>
    [
        .. spots.Select(static spot => spot.Button).Where(static button => button.IsAnswer && button.Toll != Toll.TooMuch)
            .OrderBy(static button => MathF.Round(button.Layout.CanvasBounds.Centre.X))
            .ThenBy(static button => button.Layout.CanvasBounds.Centre.Y),
    ];

    /// <summary>The arrow that leads from the first to the last.</summary>
    public static Vector2 WayThrough(List<Button> answers) =>
        answers[0].Layout.CanvasBounds.Max.X < answers[^1].Layout.CanvasBounds.Min.X ? Vector2.UnitX : Vector2.UnitY;

    /// <summary>An arrow that points at none of them leads to the first, which takes nothing: nobody comes upon a video or a price by that.</summary>
    public static Button? AnswerTowards(List<KeySpot> spots, Vector2 arrow) =>
        Answers(spots) is [var first, ..] answers ? arrow == WayThrough(answers) ? answers[^1] : first : null;

    /// <summary>As one sees it: of a list's rows the chosen one is often larger. What only rounding makes larger is not.</summary>
    public static float SizeOf(Button button) => MathF.Round(button.Layout.CanvasBounds.Width * button.Layout.CanvasBounds.Height / 100);

    /// <summary>The smallest comes first, and of several the largest button; null for what only the player can choose.</summary>
    /// <param name="isAsked">There are several answers.</param>
    private static int? RankOf(KeySpot spot, bool isAsked) => spot switch
    {
        { Button.Toll: Toll.Gift } => 0,
        { Button.IsAnswer: true } when isAsked => Asked,
        { Button: { IsMain: true, UsesUp: true, Toll: not Toll.TooMuch } } => 1,
        { Button: { IsAnswer: true, Toll: Toll.Price } } => Offered,
        { Button: { IsMain: true, Toll: Toll.Price } } => 8,
        { Button: var button } when !IsFree(button) => null,
        { Button.IsMain: true } => 1,
        { Button.Toll: Toll.On } => 2,
        { Button.Toll: Toll.No } => 5,
        { IsTurned: true } => Paged,
        { Button.Toll: Toll.Free or Toll.Next or Toll.Previous } => 7,
        { Button.Toll: Toll.Exit } => 9,
        _ => null,
    };
}
