namespace Tumbleway.Game;

/// <summary>
/// Asks before many diamonds are spent, and shows what they bring. It is for screens where one looks around and a press is quickly made; a
/// card that tells a price and can be refused asks already.
/// </summary>
public sealed class PriceQuestion : Panel<PriceQuestion>, IPreviewed
{
    public const string c_name = "PriceQuestion";

    /// <summary>What five minutes of play bring.</summary>
    public const int Dear = 20;

    private const int DepthAboveTop = 1000;

    public Label Title = null!;
    public Image Picture = null!;
    public Label Words = null!;
    public Label Price = null!;

    /// <summary>What the thing gives now, and then.</summary>
    public UIPropertyBenefits Benefits = null!;

    private Action<bool>? answered;

    /// <summary>Answers at once where there is nothing to ask: the price is small, or can't be paid anyway.</summary>
    /// <param name="level">The one that is paid for, in whose form the card shows the thing.</param>
    /// <param name="facts">What the screen tells of a level beside the bonuses.</param>
    public static void Ask(IPayData data, int priceId, int level, Action<bool> answer, Func<int, IEnumerable<Benefit>>? facts = null)
    {
        if (PayConfigManager.getPayConfig(priceId) is { priceInDiamond: >= Dear and var price } && Purse.Held(ItemID.Diamond) >= price)
        {
            var question = GameHelper.ShowPanelPoor<PriceQuestion>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
            question.Benefits.More = facts;
            question.Show(data, (int)price, level, answer);
        }
        else
        {
            answer(true);
        }
    }

    public void OnClickYes() => Answer(true);

    public void OnClose() => Answer(false);

    void IPreviewed.Preview()
    {
        ItemManager.instance.AddItem(ItemID.Diamond, Dear);
        Show(MechManage.instance.Example, Dear, 1, static _ => { });
    }

    private void Show(IPayData data, int price, int level, Action<bool> answer)
    {
        var (thing, form) = (data.Iitem, GameHelper.getRebornCount(data, level));
        answered = answer;
        Title.Text = thing.LocalName(form);
        GameHelper.SetSpriteCustom(Picture, thing.PictureIn(form));
        Words.Text = GameHelper.Format("PriceQuestion", Purse.Held(ItemID.Diamond) - price);
        Price.SetNumber(price);
        Benefits.init(data, data.isGet() ? GameHelper.getLevel(data) : level, data.isGet() ? level : UIProperty.NoComparison);
        MusicManager.PlayOneShotUI("hint");
    }

    private void Answer(bool isYes)
    {
        GameHelper.HidePanelPoor(c_name);
        (var callback, answered) = (answered, null);
        callback?.Invoke(isYes);
    }
}
