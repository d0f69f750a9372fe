namespace Tumbleway.Game;

/// <summary>
/// On a label or picture that wears the film, as a press there begins a video. While none would come, it wears a present, and its words don't
/// ask to watch. What code dresses has <see cref="ButtonLooks.OfferVideo"/> for that.
/// </summary>
public sealed class FilmSign : Component
{
    private const string Film = "video";
    private const string Present = "gift";

    /// <summary>Where the free watches of a day are counted. Most places have none.</summary>
    public CommonVideoType Position;

    /// <summary>The screen is for something else, and the keys begin there, also while this is a present.</summary>
    public bool IsAside;

    private string words = "";

    private bool asksForVideo = true;

    /// <summary>Whether the reward of that place comes without a film now. The game sets it.</summary>
    public static Func<CommonVideoType, bool>? ComesAsGift { get; set; }

    public static string PictureAt(CommonVideoType position) => IsGiftAt(position) ? Present : Film;

    public static Toll TollAt(CommonVideoType position) => IsGiftAt(position) ? Toll.Gift : Toll.Film;

    /// <summary>The words, or others while they would ask to watch what doesn't come.</summary>
    public static string WordsAt(CommonVideoType position, [Names<LangVersionItem>] string words) => !IsGiftAt(position) ? words : words switch
    {
        "ShopWatch" => "VipWeekCollect",
        "SurpriseAsks" or "SurprisePiece" or "SurprisePieces" => "GiftReady",
        "DailyVideoLead" => "VipClubDaily",
        _ => words,
    };

    protected override void Created() => words = Owner.Get<Label>()?.Text ?? "";

    protected override void Activated() => Refresh();

    /// <summary>The days without videos begin and end behind what is shown.</summary>
    protected override void Step()
    {
        if (Clock.StepCount % Clock.StepsPerSecond == 0 && asksForVideo == IsGiftAt(Position))
        {
            Refresh();
        }
    }

    private static bool IsGiftAt(CommonVideoType position) => ComesAsGift?.Invoke(position) == true;

    private void Refresh()
    {
        asksForVideo = !IsGiftAt(Position);
        var picture = Sprite.Find(PictureAt(Position));
        Owner.Get<Image>()?.Sprite = picture;
        var button = Owner.GetInParents<Button>();
        if (Owner.Get<Label>() is { } label)
        {
            (label.Text, label.Icon) = (WordsAt(Position, words), label.Icon is null ? null : picture);
            button?.ShowToll(TollAt(Position));
        }
        else
        {
            button?.Tell(TollAt(Position));
        }
        if (IsAside && !asksForVideo)
        {
            button?.Tell(Toll.Free);
        }
    }
}
