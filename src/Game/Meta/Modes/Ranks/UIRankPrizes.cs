namespace Tumbleway.Game;

/// <summary>Yesterday's place and what it has won. All of it was paid before; what is won once gets its own show afterwards.</summary>
public sealed class UIRankPrizes : AutoFitLanguage, IPreviewed
{
    public const string c_name = "UIRankPrizes";

    private const int DepthAboveTop = 300;

    public Label Place = null!;
    public List<SceneObject> Medals = [];
    public List<UIRankRewadItem> Prizes = [];

    public SceneObject Answer = null!;

    private Queue<int> wonOnce = [];

    public static void Show(int place, List<RewadData> prizes)
    {
        // A hero who is won shows up at once, but here the place comes first.
        GameHelper.movePanel(UIManager.instance, UIUnlocked.c_name);
        GameHelper.ShowPanelPoor<UIRankPrizes>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).init(place, prizes);
    }

    public void OnClose()
    {
        if (Answer.Active)
        {
            Answer.Active = false;
            Prizes.ForEach(static prize => prize.SendHome());
            this.StartRoutine(Leave());
        }
    }

    void IPreviewed.Preview() => init(2, [new(ItemID.Coin, 700), new(ItemID.Diamond, 10), new(ItemID.None, 0, 7043)]);

    private void init(int place, List<RewadData> prizes)
    {
        Place.Text = GameHelper.Format("RacePlace", place);
        foreach (var (index, medal) in Medals.Index())
        {
            medal.Active = index == Math.Min(place, Medals.Count) - 1;
        }
        foreach (var (index, cell) in Prizes.Index())
        {
            cell.Owner.Active = index < prizes.Count;
            if (index < prizes.Count)
            {
                cell.Refresh(prizes[index]);
            }
        }
        Answer.Active = true;
        wonOnce = new(prizes.Where(prize => prize.IsOnce).Select(prize => prize.specialId));
        MusicManager.PlayOneShotUI("newBest");
    }

    private IEnumerator<Wait> Leave()
    {
        // What is won once has the screen to itself.
        yield return Wait.RealSeconds(wonOnce.Count > 0 ? UIManager.instance.Prizes.SecondsLeft : 0);
        GameHelper.HidePanelPoor(c_name);
        ShowNext();
    }

    private void ShowNext()
    {
        if (wonOnce.TryDequeue(out var itemId))
        {
            UIUnlocked.Welcome(ItemManager.instance.GetItem(itemId), closed: ShowNext);
        }
        else if (!UIChangeNameP.IsNamed)
        {
            // Nobody was asked at the door, as the prize came first.
            UIChangeNameP.Show(UIRank.m_isClose);
        }
    }
}
