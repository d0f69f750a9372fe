namespace Tumbleway.Game;

/// <summary>
/// Asks before many diamonds are spent. It is for screens where one looks around and a press is quickly made; a card that tells a price and
/// can be refused asks already.
/// </summary>
public sealed class PriceQuestion : Panel<PriceQuestion>, IPreviewed
{
    public const string c_name = "PriceQuestion";

    /// <summary>A day's diamonds.</summary>
    public const int Dear = 100;

    private const int DepthAboveTop = 1000;

    public Label Title = null!;
    public Image Picture = null!;
    public Label Words = null!;
    public Label Price = null!;

    private Action<bool>? answered;

    /// <summary>Answers at once where there is nothing to ask: the price is small, or can't be paid anyway.</summary>
    /// <param name="level">The one that is paid for, in whose form the card shows the thing.</param>
    public static void Ask(IPayData data, int priceId, int level, Action<bool> answer)
    {
        if (PayConfigManager.getPayConfig(priceId) is { priceInDiamond: >= Dear and var price } && Purse.Held(ItemID.Diamond) >= price)
        {
            GameHelper.ShowPanelPoor<PriceQuestion>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).Show(data, (int)price, level, answer);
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
        MusicManager.PlayOneShotUI("hint");
    }

    private void Answer(bool isYes)
    {
        GameHelper.HidePanelPoor(c_name);
        (var callback, answered) = (answered, null);
        callback?.Invoke(isYes);
    }
}
