namespace Tumbleway.Game;

/// <summary>The chests: those from the road unlock one after the other, and below them stand those for sale.</summary>
public sealed class ChestBoxPanel : Panel<ChestBoxPanel>, IPreviewed
{
    public const string c_name = "ChestBoxPanel";

    private const int DepthAboveTop = 200;
    private const float RoomForOffers = 3;
    private const float SecondsToRead = 5;

    public List<ChestBoxItem> boxInGame = [];

    /// <summary>One for each kind that is for sale; further ones are copied from the first.</summary>
    public List<ChestBoxOffer> Offers = [];

    /// <summary>Says what to do, and for a moment what was just done.</summary>
    public Label Lead = null!;

    /// <summary>The chests for sale come once the first one was opened.</summary>
    public SceneObject BoxInCharge = null!;

    /// <summary>What is said in their place to who has found that one.</summary>
    public SceneObject FirstLesson = null!;

    /// <summary>Taps on that chest's button meanwhile.</summary>
    public SceneObject Hand = null!;

    /// <summary>Away while opening is the only large thing.</summary>
    public SceneObject Leave = null!;

    public static void Show() =>
        GameHelper.ShowPanelPoor<ChestBoxPanel>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).Refresh();

    /// <returns>False if the player can't pay for it.</returns>
    public static bool Open(ChestBoxShowItem box)
    {
        if (ChestBoxManager.instance.Open(box) is not { } prizes)
        {
            return false;
        }
        instance.OrNull()?.Refresh();
        ShowOpenBoxPanel.Show(prizes, static () => instance.OrNull()?.Refresh(), box.Skin);
        return true;
    }

    public void Refresh()
    {
        BoxInCharge.Active = ChestBoxManager.isFirstTutorialOpenBoxEnd;
        FirstLesson.Active = !BoxInCharge.Active && GameHelper.chestboxInGameCount > 0;
        Hand.Active = FirstLesson.Active;
        Leave.Active = !FirstLesson.Active;
        ChestBoxManager.instance.refreshBoxinGame();
        foreach (var (place, view) in boxInGame.Index())
        {
            view.InitGameBox(place);
        }

        var forSale = ChestBoxManager.instance._ChestBoxShowList.FindAll(box => box.boxType is not (BoxType.Found or BoxType.Video));
        if (BoxInCharge.Active)
        {
            Offers.ShowFirst(forSale.Count);
            Offers[0].Owner.Parent!.LocalScale = new(MathF.Min(1, RoomForOffers / forSale.Count));
            foreach (var (view, chest) in Offers.Zip(forSale))
            {
                view.Owner.Name = $"{chest.boxType}";
                view.InitChargeBoxItem(chest);
            }
        }
    }

    public void Tell(string news) => this.RestartRoutine(TellForAMoment(news));

    public void OnclickInstruction() => BoxRewardInstruction.Show();

    public void OnClose()
    {
        GameHelper.HidePanelPoor(c_name);
        HubOffers.refreshBoxTutorial();
        if (UIMain.instance.OrNull() is { } hub)
        {
            hub.Buttons.Redraw();
            hub.Guide.OnRefreshTutorial();
        }
    }

    protected override void Activated()
    {
        base.Activated();
        Lead.Text = "ChestLead";
    }

    void IPreviewed.Preview()
    {
        ChestBoxManager.isFirstTutorialOpenBoxEnd = true;
        GameHelper.chestboxInGameCount = 2;
        Refresh();
        ChestBoxManager.instance._BoxInGameList[0].BeginUnlocking();
    }

    protected override void Step()
    {
        if (Clock.StepCount % Clock.StepsPerSecond == 0)
        {
            Refresh();
        }
    }

    private IEnumerator<Wait> TellForAMoment(string news)
    {
        Lead.Text = news;
        Lead.Owner.Get<Hop>()?.Play();
        yield return Wait.Seconds(SecondsToRead);
        Lead.Text = "ChestLead";
    }
}
