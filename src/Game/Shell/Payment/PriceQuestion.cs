namespace Tumbleway.Game;

/// <summary>
/// Asks before many diamonds are spent, and shows what they bring. Only a card that is itself the question, with a no as large as its price,
/// goes without.
/// </summary>
public sealed class PriceQuestion : Panel<PriceQuestion>, IPreviewed
{
    public const string c_name = "PriceQuestion";

    /// <summary>What five minutes of play bring.</summary>
    public const int Dear = 20;

    private const int DepthAboveTop = 1000;
    private const int PreviewDiamonds = 1000;

    public Label Title = null!;
    public Image Picture = null!;
    public Label Words = null!;
    public Label Price = null!;

    /// <summary>Those that the player's own thing will have.</summary>
    public UILevelStar Stars = null!;

    /// <summary>What the thing gives now, and then.</summary>
    public UIPropertyBenefits Benefits = null!;

    private Action<bool>? answered;
    private int price;

    /// <summary>Answers at once where there is nothing to ask: the price is small, or can't be paid anyway.</summary>
    /// <param name="level">The one that is paid for, in whose form the card shows the thing.</param>
    /// <param name="facts">What the screen tells of a level beside the bonuses.</param>
    public static void Ask(IPayData data, int priceId, int level, Action<bool> answer, Func<int, IEnumerable<Benefit>>? facts = null)
    {
        if (Open(priceId, answer) is { } question)
        {
            var (thing, form, isGrowing) = (data.Iitem, GameHelper.getRebornCount(data, level), data.isGet());
            question.Name(thing.LocalName(form), thing.PictureIn(form));
            question.AskFor(isGrowing ? "PriceQuestionGrow" : "PriceQuestion");

            // In another form they begin anew, which would look like a loss.
            question.Stars.Owner.Active = isGrowing && form == GameHelper.getRebornCount(data);
            var before = form * data.getMaxLevel();
            question.Stars.init(level - before, 0, Math.Min(data.getMaxLevel(), GameHelper.getTopLevel(data) - before));
            question.Benefits.More = facts;
            question.Benefits.init(data, isGrowing ? GameHelper.getLevel(data) : level, isGrowing ? level : UIProperty.NoComparison);
        }
    }

    /// <summary>The same for what is used up.</summary>
    public static void AskAbout([Names<LangVersionItem>] string name, [Names<Sprite>] string picture, int priceId, Action<bool> answer)
    {
        if (Open(priceId, answer) is { } question)
        {
            question.Name(name, picture);
            question.AskFor("PriceQuestion");
            question.Stars.Owner.Active = false;
            question.Benefits.More = null;
            question.Benefits.init(null, 0);
        }
    }

    public void OnClickYes() => Answer(true);

    public void OnClose() => Answer(false);

    void IPreviewed.Preview()
    {
        ItemManager.instance.AddItem(ItemID.Diamond, PreviewDiamonds);
        Ask(MechManage.instance.Example, MechManage.instance.Example.getPayConfigIDUnlock(), 1, static _ => { });
    }

    /// <summary>Null where there is nothing to ask.</summary>
    private static PriceQuestion? Open(int priceId, Action<bool> answer)
    {
        if (PayConfigManager.getPayConfig(priceId) is not { priceInDiamond: >= Dear and var price } || Purse.Held(ItemID.Diamond) < price)
        {
            answer(true);
            return null;
        }
        var question = GameHelper.ShowPanelPoor<PriceQuestion>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        (question.price, question.answered) = (price, answer);
        question.Price.SetNumber(price);
        MusicManager.PlayOneShotUI("hint");
        return question;
    }

    private void Name(string name, string picture)
    {
        Title.Text = name;
        GameHelper.SetSpriteCustom(Picture, picture);
    }

    private void AskFor([Names<LangVersionItem>] string words) => Words.Text = GameHelper.Format(words, Purse.Held(ItemID.Diamond) - price);

    private void Answer(bool isYes)
    {
        GameHelper.HidePanelPoor(c_name);
        (var callback, answered) = (answered, null);
        callback?.Invoke(isYes);
    }
}
