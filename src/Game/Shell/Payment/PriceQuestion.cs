namespace Tumbleway.Game;

/// <summary>Asks before many diamonds are spent, wherever that is, and shows what they bring.</summary>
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

    /// <summary>Those that the player's own thing will have.</summary>
    public UILevelStar Stars = null!;

    /// <summary>What the thing gives now, and then.</summary>
    public UIPropertyBenefits Benefits = null!;

    /// <summary>The card's, where no finger is in its way.</summary>
    private Vector2? place;

    private Action<bool>? answered;
    private (ItemID Item, int Amount) price;

    /// <summary>Answers at once where there is nothing to ask: the price is in coins or small, or can't be paid anyway.</summary>
    /// <param name="facts">What the screen tells of a level beside the bonuses.</param>
    public static void Ask(IPayData data, Deal deal, Action<bool> answer, Func<int, IEnumerable<Benefit>>? facts = null)
    {
        var (price, learner) = (PayConfigManager.getPayConfig(deal.PriceId), data.Learner);
        if (OpenIfDear(price?.Currency, answer) is { } question)
        {
            var thing = data.Iitem;

            // A skateboard counts its levels by itself: only the deal knows them.
            var (isGrowing, now) = deal.Reason == DealReason.Upgrade ? (true, deal.ToLevel - 1) : (data.isGet(), GameHelper.getLevel(data));
            var level = deal.ReachedLevel;
            var form = GameHelper.getRebornCount(data, level);
            question.Name(learner?.TitleOf(thing.NameIn(form)) ?? thing.LocalName(form), thing.PictureIn(form), learner);
            var isFriend = thing.tag is ModelFamily.Role or ModelFamily.Pet or ModelFamily.Companion;
            question.AskWith(
                isGrowing ? isFriend || learner is not null ? "PriceQuestionTrain" : "PriceQuestionGrow"
                : isFriend ? "PriceQuestionFriend" : "PriceQuestion",
                isGrowing && learner is not null ? learner.Iitem.LocalName(GameHelper.getRebornCount(learner)) : thing.LocalName(form));

            // In another form they begin anew, which would look like a loss.
            question.Stars.Owner.Active = isGrowing && form == GameHelper.getRebornCount(data);
            var before = form * data.getMaxLevel();
            question.Stars.init(level - before, 0, Math.Min(data.getMaxLevel(), GameHelper.getTopLevel(data) - before));
            var about = isGrowing ? "" : data is PetAttribute pet ? pet.Deed : thing.AboutIn(form);
            question.Tell(about, data, isGrowing ? now : level, isGrowing ? level : UIProperty.NoComparison, facts);
        }
    }

    /// <summary>The same for what is used up.</summary>
    public static void AskAbout(
        [Names<LangVersionItem>] string name, [Names<Sprite>] string picture, (ItemID Item, int Amount)? price, Action<bool> answer) =>
        OpenIfDear(price, answer)?.AskAboutThing("PriceQuestion", name, picture);

    /// <summary>Asks in words of its own, however small the price is, as the button that led here can't tell what it is for.</summary>
    public static void AskIn(
        [Names<LangVersionItem>] string words, [Names<LangVersionItem>] string name, [Names<Sprite>] string picture,
        (ItemID Item, int Amount) price, Action<bool> answer) =>
        Open(price, answer).AskAboutThing(words, name, picture);

    public void OnClickYes() => Answer(true);

    public void OnClose() => Answer(false);

    void IPreviewed.Preview() => IPreviewed.With(MechManage.instance.Example, mech =>
    {
        ItemManager.instance.AddItem(ItemID.Diamond, PreviewDiamonds);
        Ask(mech, Deal.For(mech, DealReason.Unlock), static _ => { });
    });

    /// <summary>Null where there is nothing to ask.</summary>
    private static PriceQuestion? OpenIfDear((ItemID Item, int Amount)? price, Action<bool> answer)
    {
        if (!Takes.IsDear(price) || price is not var (item, amount) || Purse.Held(item) < amount)
        {
            answer(true);
            return null;
        }
        return Open((item, amount), answer);
    }

    private static PriceQuestion Open((ItemID Item, int Amount) price, Action<bool> answer)
    {
        var question = GameHelper.ShowPanelPoor<PriceQuestion>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
        (question.price, question.answered) = (price, answer);
        question.Buy.ShowPrice(price.Item, price.Amount);

        // Whoever taps on where the price was neither pays nor refuses, and whoever means it finds the yes awake.
        question.Card.At = question.place ??= question.Card.At;
        question.Card.At += PointerRouter.WayAboveFinger(question.Buy.Owner.Parent!.Layout().CanvasBounds) * Vector2.UnitY;
        MusicManager.PlayOneShotUI("hint");
        return question;
    }

    private void Name(string name, string picture, RoleAttr? learner = null)
    {
        Title.Text = name;
        GameHelper.SetSpriteCustom(Picture, picture);
        Learner.Owner.Active = learner is not null;
        GameHelper.SetSpriteCustom(Learner, learner?.smallLogo);
    }

    /// <summary>One that gives no bonuses.</summary>
    private void AskAboutThing([Names<LangVersionItem>] string words, string name, string picture)
    {
        Name(name, picture);
        Stars.Owner.Active = false;
        Tell("");
        AskWith(words);
    }

    /// <summary>The card is as high as what it tells.</summary>
    private void Tell(
        string about, IPayData? data = null, int level = 0, int next = UIProperty.NoComparison, Func<int, IEnumerable<Benefit>>? facts = null)
    {
        About.Owner.Active = about.Length > 0;
        (About.Text, Benefits.More) = (about, facts);
        Benefits.init(data, level, next);
        Benefits.Around!.Height += About.Owner.Active ? About.Layout.Height + Gap : 0;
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
