namespace Tumbleway.Game;

/// <summary>A video, and the way on without it. While it comes as a gift there is nothing to refuse: it can wait.</summary>
public sealed class FilmAnswers : Component
{
    public Button Decline = null!;
    public Button Watch = null!;

    private bool isGift;

    protected override void Step()
    {
        if (isGift != (Watch.Toll == Toll.Gift))
        {
            isGift = !isGift;
            Decline.Dress(isGift ? Toll.Wish : Toll.No, isGift ? "KeyLater" : "RunNoThanks");
        }
    }
}
