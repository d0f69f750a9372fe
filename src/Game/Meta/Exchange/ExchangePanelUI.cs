namespace Tumbleway.Game;

/// <summary>What fragments can be traded for.</summary>
/// <param name="isExchangeAgain">Gives the item, as often as one likes; otherwise it wins a hero over.</param>
public sealed record ExchangeModel(Item exchangeItem, Item debrisItem, int exchangeNum, bool isExchangeAgain)
{
    /// <summary>From "item|fragment|count|1".</summary>
    public static ExchangeModel Parse(string text) => text.Split('|') is [var item, var debris, var count, var again]
        ? new(ItemManager.instance.GetItem(int.Parse(item)), ItemManager.instance.GetItem(int.Parse(debris)), int.Parse(count), again == "1")
        : throw new FormatException($"'{text}' is no exchange.");
}

/// <summary>Trades fragments for power-ups. No fragments of this kind are given out, and nothing opens it.</summary>
public sealed class ExchangePanelUI : AutoFitLanguage, IPreviewed
{
    private static readonly string[] exchangeConfig = ["20|1040|10|1", "3|1041|10|1", "4|1042|10|1"];

    /// <summary>The fragments that win a hero over, by the number of the hero.</summary>
    private static readonly Dictionary<int, int> Heroes = new() { [50] = 1, [80] = 2 };

    /// <summary>How many fragments each offer takes.</summary>
    public List<Label> items = [];

    private ExchangeModel[] modelArr = [];

    /// <param name="offer">From 1.</param>
    public void OnClickButton(int offer)
    {
        var model = modelArr[offer - 1];
        if (model.debrisItem.Count < model.exchangeNum)
        {
            GameHelper.ShowAlertTipStright(model.debrisItem.LocalName() + GameHelper.GetStrByCHS("不足!"));
            return;
        }

        using (Settings.Together())
        {
            ItemManager.instance.AddItem(model.debrisItem.itemId, -model.exchangeNum);
            if (model.isExchangeAgain)
            {
                ItemManager.instance.AddItem(model.exchangeItem.itemId, 1);
            }
            else if (Heroes.TryGetValue(model.exchangeNum, out var hero))
            {
                LTUIInterface.instance.UnlockRole(hero);
            }
        }
        GameHelper.ShowAlertTipStright(GameHelper.Format("ExchangeDone", model.exchangeItem.LocalName()));
        Refresh();
    }

    public void OnGoodsReward() => GameHelper.ShowPanelPoor<ToyExchangeUI>(PanelNames.ToyExchangePanel);

    public void OnClose() => GameHelper.HidePanelPoor(PanelNames.ExchangePanel);

    void IPreviewed.Preview()
    {
    }

    protected override void Activated()
    {
        modelArr = Array.ConvertAll(exchangeConfig, ExchangeModel.Parse);
        Refresh();
    }

    private void Refresh()
    {
        foreach (var (label, model) in items.Zip(modelArr))
        {
            label.Text = $"{model.debrisItem.Count}/{model.exchangeNum}";
        }
    }
}

/// <summary>Shows the player's toy cards.</summary>
public sealed class ToyExchangeUI : AutoFitLanguage, IPreviewed
{
    private const int FirstCard = 201;

    public List<Label> toyCardNum = [];

    // Coupons for so many cards. Nobody gives any out.
    public Label Coupon5 = null!;
    public Label Coupon15 = null!;
    public Label Coupon30 = null!;

    public void OnClose() => GameHelper.HidePanelPoor(PanelNames.ToyExchangePanel);

    void IPreviewed.Preview()
    {
    }

    protected override void Activated()
    {
        Coupon5.Text = Coupon15.Text = Coupon30.Text = "0";
        foreach (var (index, label) in toyCardNum.Index())
        {
            label.Text = $"{ItemManager.instance.GetItem(FirstCard + index).Count}";
        }
    }
}
