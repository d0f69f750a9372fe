namespace Tumbleway.Game;

/// <summary>The card: it leafs through the pack until a guess is made, turns over, and shows what was drawn.</summary>
public sealed class PuKePai : Component
{
    public Label NumLT = null!;
    public Label NumRB = null!;
    public Image HuaSeLT = null!;
    public Image HuaSeRB = null!;

    /// <summary>As many pictures as the card counts, up to ten.</summary>
    public List<Image> Pips = [];

    public SceneObject Back = null!;

    private const int SuitCount = 4;
    private const int Highest = 10;
    private const float QuarterTurn = 90;

    private int suit;

    private CardAnima Flip => field ??= Owner.Require<CardAnima>();

    /// <summary>Red for stars and leaves, dark for bolts and drops.</summary>
    public static Colour GetHuaSeColor(int suit) => suit % 2 == 0 ? new Colour(0.94f, 0.29f, 0.2f) : new Colour(0.08f, 0.15f, 0.36f);

    /// <summary>Turns the card over. What was drawn shows when it comes round.</summary>
    public void TurnOver(int number)
    {
        Flip.SetHalfEvent(times =>
        {
            if (times == 1)
            {
                ShowNum(number);
            }
        });
        Flip.startIntro(force: true);
    }

    public void ShowNum(int number)
    {
        NumLT.Text = NumRB.Text = NameOf(number);
        NumLT.Colour = NumRB.Colour = GetHuaSeColor(suit);
        foreach (var (index, pip) in Pips.Index())
        {
            pip.Owner.Active = index < number;
            pip.Owner.LocalPosition = PlaceOf(index, number).AsVector3();
            pip.Sprite = HuaSeLT.Sprite;
        }
    }

    public void ShowHuaSe(int suit)
    {
        this.suit = suit;
        HuaSeLT.Sprite = HuaSeRB.Sprite = ImageUtil.GetSprite($"daxiao_pukepai_{suit}");
    }

    protected override void Activated() => Leaf();

    protected override void Step()
    {
        var turned = Owner.LocalEuler.Y;
        Back.Active = turned is > QuarterTurn and < 360 - QuarterTurn;
        if (UIGuessMainPanel.SharedGuessTheSizeMain().OrNull() is { guessState: GuessState.ChooseStart or GuessState.Choosing } game
            && game.pukepaicount == game.PuKePaiSpeed - 1)
        {
            Leaf();
        }
    }

    /// <summary>Up to three stand in the middle; more in two columns, with an odd one between them.</summary>
    private static Vector2 PlaceOf(int pip, int count)
    {
        const float Height = 184;
        var rows = count / 2;
        return count <= 3 ? new Vector2(0, Height / 3 * ((count - 1) / 2f - pip))
            : pip == 2 * rows ? new Vector2(0, rows % 2 == 0 ? 0 : Height / 4)
            : new Vector2(pip % 2 == 0 ? -28 : 28, Height * (0.5f - pip / 2 / (rows - 1f)));
    }

    private static string NameOf(int number) => number == 1 ? "A" : $"{number}";

    private void Leaf()
    {
        ShowHuaSe(Random.Shared.Next(SuitCount));
        ShowNum(Random.Shared.Next(1, Highest + 1));
    }
}
