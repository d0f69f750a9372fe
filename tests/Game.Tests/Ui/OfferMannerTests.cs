namespace Tumbleway.Game.Tests;

/// <summary>How the panels treat whoever doesn't want what they offer.</summary>
public class OfferMannerTests : GameTest
{
    private const float LongestArrival = 1.5f;
    private const int Presses = 6;

    /// <summary>The film itself, the race for which the runners gather and which begins by itself, and companions to choose from.</summary>
    private static readonly string[] WithoutAnswer = ["UI/UIVideoCard", "UI/PKRunReadyUI", "UI/UICompanion"];

    private static IEnumerable<string> Panels => TemplateCheck.AllPaths().Where(static path =>
        UIManager.PanelPaths.Contains(path) && !WithoutAnswer.Contains(path) && Template.Require(path).Root.Get<IPreviewed>() is not null);

    [Fact]
    public void WhoeverIsOfferedSomethingCanSayNoAtOnceWithAButtonAsLarge()
    {
        var wrong = new List<string>();
        foreach (var path in Panels)
        {
            Open(path);
            var offers = new List<Button>();
            for (var end = Clock.RealTime + LongestArrival; offers.Count == 0 && Clock.RealTime < end;)
            {
                Step();
                var buttons = PointerRouter.Pressable();

                // A price is an offer on a card. A whole screen, which has an arrow back, is a place to look around.
                offers = buttons.FindAll(
                    buttons.Exists(static button => button.Owner.Name == "Close") ? KeyChoices.HasPrice : KeyChoices.AsksForVideo);
            }
            if (offers.Count > 0 && !PointerRouter.Pressable().Exists(way =>
                KeyChoices.LeadsOn(way) && !KeyChoices.HasPrice(way) && KeyChoices.SizeOf(way) >= offers.Max(KeyChoices.SizeOf)))
            {
                wrong.Add($"{path}: {offers.MaxBy(KeyChoices.SizeOf)!.Owner.Path}");
            }
        }
        Assert.True(wrong.Count == 0, string.Join('\n', wrong));
    }

    [Fact]
    public void NoKeyBeginsAVideoThatNobodyHasPointedAt()
    {
        var wrong = Panels.Where(static path =>
        {
            Open(path);
            Run(LongestArrival);
            for (var press = 0; press < Presses && !IsVideoShown; press++)
            {
                Input.FeedKeyStroke(press % 2 == 0 ? Key.Enter : Key.Space);
                Run(0.5f);
            }
            return IsVideoShown;
        }).ToList();

        // Some lead back to a run, which a panel alone doesn't have.
        TakeErrors();
        Assert.Empty(wrong);
    }

    [Fact]
    public void APressBesideACardClosesIt()
    {
        Open("UI/SuperGiftPanel");
        Run(1);
        PointerRouter.Tap(Vector2.Zero);
        Assert.True(SuperGiftPanel.instance!.Owner.Active);
        PointerRouter.Tap(Canvas.Area.Min + new Vector2(20));
        Assert.False(SuperGiftPanel.instance.Owner.Active);
    }

    private static bool IsVideoShown => UIManager.instance.GetPanel(VideoCard.c_name) is { Active: true };

    private static void Open(string path)
    {
        Restart();
        GameSetup.StartServices();
        GameSetup.PreviewPanel(path);
    }
}
