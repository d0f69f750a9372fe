namespace Tumbleway.Game;

/// <summary>Shows what can be in a chest before it is bought.</summary>
public sealed class ChestCard : Panel<ChestCard>, IPreviewed
{
    public const string c_name = "ChestCard";

    private const int DepthAboveTop = 100;

    /// <summary>The card without its rows, what each of them adds, and how far below its upper edge the chest stands.</summary>
    private const float HeightAlone = 304;

    private const float RowHeight = 144;
    private const float Overlap = 16;

    public SceneObject Card = null!;
    public Label Title = null!;
    public ModelView Chest = null!;
    public List<Template> Skins = [];
    public List<ChestPromiseRow> Rows = [];
    public Button Buy = null!;

    private ChestBoxShowItem box = null!;

    public static void Show(ChestBoxShowItem chest) =>
        GameHelper.ShowPanelPoor<ChestCard>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).Fill(chest);

    /// <summary>The card has told what is in it and what that costs, and can be refused: nobody has to be asked again.</summary>
    public void OnClickBuy()
    {
        if (ChestBoxPanel.Open(box))
        {
            OnClose();
        }
        else
        {
            ShortfallDialog.Show(box.Currency, box.boxPrice);
        }
    }

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview() => Fill(ChestBoxManager.instance.getChestBoxJackpotListBytye(BoxType.Diamonds)!);

    private void Fill(ChestBoxShowItem chest)
    {
        box = chest;
        Title.Text = chest.Title;
        Buy.ShowPrice(chest.Currency, chest.boxPrice);

        var draws = ChestBoxManager.instance.PromisesOf(chest);
        Rows.ShowFirst(draws.Count);
        foreach (var (row, promises) in Rows.Zip(draws))
        {
            row.Show(promises);
        }

        var card = Card.Layout();
        card.Height = HeightAlone + draws.Count * RowHeight;
        Chest.Owner.Layout().At = new(0, card.At.Y + card.Height - Overlap);
        Chest.Clear();
        Skins[(int)chest.Skin].Copy(Chest.Stage);
    }
}
