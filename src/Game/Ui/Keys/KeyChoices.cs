namespace Tumbleway.Game;

/// <summary>
/// Where the keys stand on a new screen: at its first good thing. That is free and leads on, so that nobody pays, starts a video or sets off
/// who didn't go there.
/// </summary>
internal static class KeyChoices
{
    /// <summary>What leads on comes before it.</summary>
    private const int Paged = 4;

    /// <summary>Of several gifts the one at which a hand points comes first.</summary>
    /// <returns>Null while a question is open of which no answer is better.</returns>
    public static KeySpot? First(List<KeySpot> spots)
    {
        if (spots.Exists(static spot => IsAnswer(spot.Button)))
        {
            return null;
        }
        if (PointingHand.Among([.. spots.Select(static spot => spot.Button).Where(static button => button.Toll == Toll.Gift)]) is (_, var shown))
        {
            return KeySpot.Find(shown, spots);
        }
        KeySpot? first = null;
        var best = (Rank: int.MaxValue, Size: 0f);
        foreach (var spot in spots)
        {
            if (RankOf(spot) is { } rank && (rank, -SizeOf(spot.Button)).CompareTo(best) < 0)
            {
                (first, best) = (spot, (rank, -SizeOf(spot.Button)));
            }
        }
        return first ?? (spots is [{ Button: var only }] && IsFree(only) ? spots[0] : null);
    }

    /// <summary>What most players press next. Null where nothing free leads on.</summary>
    public static Button? WayOn(List<KeySpot> spots) => First(spots) is { } first && RankOf(first) is null or < Paged ? first.Button : null;

    /// <summary>For who has been led along and is done with one thing: the next gift, the way on, or the way out.</summary>
    public static Button? Onward(List<KeySpot> spots) =>
        First(spots.FindAll(static spot => spot.Button.Toll is Toll.Gift or Toll.Exit || LeadsOn(spot.Button)))?.Button;

    /// <summary>What the screen is about, if that is free.</summary>
    public static Button? Main(List<KeySpot> spots) => spots.Find(static spot => spot.Button.IsMain && IsFree(spot.Button)).Button;

    /// <summary>A press takes nothing.</summary>
    public static bool IsFree(Button button) => !button.UsesUp && button.Toll is not (Toll.Price or Toll.TooMuch or Toll.Film);

    public static bool LeadsOn(Button button) => button.Toll is Toll.On or Toll.Run or Toll.No;

    public static bool IsAnswer(Button button) => button.Toll == Toll.Answer;

    /// <summary>To the left and below lies the lesser one, to the right and above the greater.</summary>
    public static Button? AnswerTowards(List<KeySpot> spots, Vector2 direction) => spots
        .Select(static spot => spot.Button)
        .Where(IsAnswer)
        .MaxBy(button => button.Layout.CanvasBounds.Centre.X * (direction.X + direction.Y));

    public static float SizeOf(Button button) => button.Layout.Width * button.Layout.Height;

    /// <summary>The smallest comes first, and of several the largest button; null for what only the player can choose.</summary>
    private static int? RankOf(KeySpot spot) => spot switch
    {
        { Button: var button } when !IsFree(button) => null,
        { Button.Toll: Toll.Gift } => 0,
        { Button.IsMain: true } => 1,
        { Button.Toll: Toll.On } => 2,
        { Button.Toll: Toll.No } => 3,
        { IsTurned: true } => Paged,
        { Button.Toll: Toll.Free or Toll.Next or Toll.Previous } => 5,
        { Button.Toll: Toll.Exit } => 6,
        _ => null,
    };
}
