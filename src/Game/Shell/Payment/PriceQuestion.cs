namespace Tumbleway.Game;

/// <summary>Asks before much is spent, wherever that is, and shows what it brings.</summary>
public sealed class PriceQuestion : Panel<PriceQuestion>, IPreviewed
{
    public const string c_name = "PriceQuestion";

    private const int DepthAboveTop = 1000;
    private const int PreviewDiamonds = 1000;
    private const float Gap = 16;

    public LayoutRect Card = null!;
    public Label Title = null!;
    public Image Picture = null!;

    /// <summary>The hero who learns it.</summary>
    public Image Learner = null!;

    /// <summary>What a new thing does.</summary>
    public Label About = null!;

    public Label Words = null!;
    public Button Buy = null!;

    /// <summary>The coins or diamonds on the yes, and what it takes beside them, such as a skateboard's parts.</summary>
    public Label Amount = null!;
    public Label Pieces = null!;

    /// <summary>Those that the player's own thing will have.</summary>
    public UILevelStar Stars = null!;

    /// <summary>Shown where a level takes several purchases, and this isn't the last of them: it brings no more than a part of the bar.</summary>
    public Slider Steps = null!;

    public Label StepsText = null!;

    /// <summary>What the thing gives now, and then.</summary>
    public UIPropertyBenefits Benefits = null!;

    /// <summary>The card's, where no finger is in its way.</summary>
    private Vector2 place;

    /// <summary>As long as it has the button to itself.</summary>
    private (Vector4 Room, float Size) amountAlone;

    private Action<bool>? answered;
    private (ItemID Item, int Amount) price;

    /// <summary>What can stand between the picture and the benefits.</summary>
    private IEnumerable<SceneObject> Told => [About.Owner, Steps.Owner];

    /// <summary>
    /// No upgrade costs fewer coins, so a player finds all of them alike. It doesn't depend on what the player has, so that the same thing is
    /// always asked for.
    /// </summary>
    public static bool IsDear((ItemID Item, int Amount)? price) => price is (ItemID.Diamond, >= 20) or (ItemID.Coin, >= 200);

    /// <summary>A press on the button takes nothing yet, as the question follows.</summary>
    public static bool Follows(Button button) =>
        button.Owner.Get<Takes>() is { AsksFirst: true, Toll: Toll.Price, Price: var price } && IsDear(price);

    /// <summary>
    /// Answers at once where there is nothing to ask: the price is small, or can't be paid anyway. What another hero learns than the one who
    /// runs is always asked for.
    /// </summary>
    /// <param name="facts">What the screen tells of a level beside the bonuses.</param>
    public static void Ask(IPayData data, Deal deal, Action<bool> answer, Func<int, IEnumerable<Benefit>>? facts = null)
    {
        var (price, learner) = (PayConfigManager.getPayConfig(deal.PriceId), data.Learner);
        var isForAnother = learner is not null && learner.itemID != RoleManager.instance.ICurrentID;
        var isWorthAsking = (isForAnother || IsDear(price?.Currency)) && price is not null && GameHelper.isEnough(price);
        if (OpenIf(isWorthAsking, price?.Currency, answer) is { } question)
        {
            question.ShowPieces(price);
            var (thing, part) = (data.Iitem, PartFor(deal.PriceId, data));

            // A skateboard counts its levels by itself: only the deal knows them.
            var (isGrowing, now) = deal.Reason == DealReason.Upgrade ? (true, deal.ToLevel - 1) : (data.isGet(), GameHelper.getLevel(data));
            var level = part is null ? deal.ReachedLevel : now;
            var form = GameHelper.getRebornCount(data, level);
            question.Name(learner?.TitleOf(thing.NameIn(form)) ?? thing.LocalName(form), thing.PictureIn(form), learner);
            question.AskWith(
                (isGrowing, thing.tag) switch
                {
                    (true, _) when learner is not null => "PriceQuestionTrain",
                    (true, ModelFamily.Role or ModelFamily.Pet or ModelFamily.Companion) => "PriceQuestionTrain",
                    (true, _) => "PriceQuestionGrow",
                    (_, ModelFamily.Role or ModelFamily.Pet or ModelFamily.Companion) => "PriceQuestionFriend",
                    _ => "PriceQuestion",
                },
                isGrowing && learner is not null ? learner.Iitem.LocalName(GameHelper.getRebornCount(learner)) : thing.LocalName(form));

            // In another form they begin anew, which would look like a loss.
            question.Stars.Owner.Active = isGrowing && form == GameHelper.getRebornCount(data);
            var before = form * data.getMaxLevel();
            question.Stars.init(level - before, 0, Math.Min(data.getMaxLevel(), GameHelper.getTopLevel(data) - before));
            question.ShowPart(part);
            question.Tell(isGrowing ? "" : data is PetAttribute pet ? pet.Deed : thing.AboutIn(form));
            question.Benefits.More = facts;
            question.ShowBenefits(part is null ? data : null, isGrowing ? now : level, isGrowing ? level : UIProperty.NoComparison);
        }
    }

    /// <summary>The same for what is used up.</summary>
    public static void AskAbout([Names<LangVersionItem>] string name, [Names<Sprite>] string picture, (ItemID Item, int Amount)? price, Action<bool> answer)
    {
        if (OpenIf(IsDear(price), price, answer) is { } question)
        {
            question.ShowThing(name, picture);
            question.AskWith("PriceQuestion");
        }
    }

    /// <summary>Asks in words of its own, however small the price is, as the button that led here can't tell what it is for.</summary>
    public static void AskIn(
        [Names<LangVersionItem>] string words, [Names<LangVersionItem>] string name, [Names<Sprite>] string picture,
        (ItemID Item, int Amount) price, Action<bool> answer)
    {
        var question = Open(price, answer);
        question.ShowThing(name, picture);
        question.AskWith(words);
    }

    public void OnClickYes() => Answer(true);

    public void OnClose() => Answer(false);

    void IPreviewed.Preview() => IPreviewed.With(MechManage.instance.Example, mech =>
    {
        ItemManager.instance.AddItem(ItemID.Diamond, PreviewDiamonds);
        Ask(mech, Deal.For(mech, DealReason.Unlock), static _ => { });
    });

    protected override void Created()
    {
        base.Created();
        (place, amountAlone) = (Card.At, (Amount.Layout.Margins, Amount.FontSize));
    }

    /// <summary>Null where there is nothing to ask.</summary>
    private static PriceQuestion? OpenIf(bool isWorthAsking, (ItemID Item, int Amount)? price, Action<bool> answer)
    {
        if (!isWorthAsking || price is not var (item, amount) || Purse.Held(item) < amount)
        {
            answer(true);
            return null;
        }
        return Open((item, amount), answer);
    }

    /// <summary>How full the purchase makes the bar to the next level, where that takes more.</summary>
    private static (int Made, int Needed)? PartFor(int priceId, IPayData data) =>
        data is ISteppedData { Steps: var (made, needed) } && made + 1 < needed && data.isGet() && priceId == Deal.For(data, DealReason.Upgrade).PriceId
            ? (made + 1, needed) : null;

    private static PriceQuestion Open((ItemID Item, int Amount) price, Action<bool> answer)
    {
        var question = GameHelper.ShowPanelPoor<PriceQuestion>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        (question.price, question.answered) = (price, answer);
        question.Buy.ShowPrice(price.Item, price.Amount);
        question.LeaveFinger();
        MusicManager.PlayOneShotUI("hint");
        return question;
    }

    /// <summary>Whoever taps on where the price was neither pays nor refuses, and whoever means it finds the yes awake.</summary>
    private void LeaveFinger()
    {
        Card.At = place;
        Card.At += PointerRouter.WayAboveFinger(Buy.Owner.Parent!.Layout().CanvasBounds) * Vector2.UnitY;
    }

    private void Name(string name, string picture, RoleAttr? learner = null)
    {
        Title.Text = name;
        GameHelper.SetSpriteCustom(Picture, picture);
        Learner.Owner.Active = learner is not null;
        GameHelper.SetSpriteCustom(Learner, learner?.smallLogo);
    }

    /// <summary>One that gives no bonuses.</summary>
    private void ShowThing(string name, string picture)
    {
        Name(name, picture);
        Stars.Owner.Active = false;
        ShowPieces(null);
        ShowPart(null);
        Tell("");
        Benefits.More = null;
        ShowBenefits(null, 0);
    }

    /// <summary>The card is as high as what it tells.</summary>
    private void ShowBenefits(IPayData? data, int level, int next = UIProperty.NoComparison)
    {
        Benefits.init(data, level, next);
        Benefits.Around!.Height += Told.Where(static part => part.Active).Sum(static part => part.Layout().Height + Gap);
    }

    private void Tell(string words)
    {
        About.Owner.Active = words.Length > 0;
        About.Text = words;
    }

    private void ShowPieces(PayConfigItem? price)
    {
        Pieces.Owner.Active = price?.HasFragments == true;
        (Amount.Layout.Margins, Amount.FontSize) = Pieces.Owner.Active
            ? (amountAlone.Room with { Z = Pieces.Layout.Width }, Pieces.FontSize) : amountAlone;
        if (price is { HasFragments: true, buyInFragmentId: var piece, priceInFragment: var count })
        {
            Pieces.SetNumber(count);
            Pieces.Icon = Sprite.Find(ItemManager.instance.GetItem(piece).spriteName);
        }
    }

    private void ShowPart((int Made, int Needed)? part)
    {
        Steps.Owner.Active = part is not null;
        if (part is var (made, needed))
        {
            (Steps.Max, Steps.Value) = (needed, made);
            StepsText.Text = $"{made}/{needed}";
        }
    }

    /// <param name="words">May have room for a name.</param>
    private void AskWith([Names<LangVersionItem>] string words, string? name = null) => Words.Text =
        $"{GameHelper.Format(words, name)}\n{GameHelper.Format("PriceQuestionLeft", Purse.Held(price.Item) - price.Amount)}";

    private void Answer(bool isYes)
    {
        GameHelper.HidePanelPoor(c_name);
        (var callback, answered) = (answered, null);
        callback?.Invoke(isYes);
    }
}
