namespace Tumbleway.Game;

/// <summary>The show for a full word: its blocks fall into a row, and then comes what it pays. It was paid before.</summary>
public sealed class WordRewardUI : AutoFitLanguage, IPreviewed
{
    public const string c_name = "WordReward";

    private const int DepthAboveTop = 300;
    private const float Width = 128;
    private const float Interval = 0.22f;

    /// <summary>One for each letter; no word has more.</summary>
    public List<Label> Letters = [];

    /// <summary>One for each thing that the word pays; further ones are copied from the first.</summary>
    public List<RewardItemUI> Prizes = [];

    public Confetti Joy = null!;

    public static void Show(WordTaskConfig word) =>
        GameHelper.ShowPanelPoor<WordRewardUI>(c_name, UIManager.instance.GetTopPanelZ() + DepthAboveTop).init(word);

    public void OnClose()
    {
        Prizes.SendHome();
        GameHelper.HidePanelPoor(c_name);
        if (Master.IsAway)
        {
            // Nobody has seen the result behind it yet.
            Readiness.Show();
        }
    }

    void IPreviewed.Preview() => init(WordTaskManger.instance.GetCurrentWordConfig()!);

    private void init(WordTaskConfig word)
    {
        foreach (var (index, letter) in Letters.Index())
        {
            letter.Owner.Parent!.Active = false;
            letter.Owner.Parent.Layout().At = new(Width * ImageRow.FromMiddle(index, word.wordlist.Count), 0);
            letter.Text = word.wordlist.ElementAtOrDefault(index) ?? "";
        }
        Prizes.Show(word.listItemReward);
        Prizes[0].Owner.Parent!.Active = false;
        this.RestartRoutine(Spell(word.wordlist.Count));
    }

    private IEnumerator<Wait> Spell(int letters)
    {
        yield return Wait.RealSeconds(Interval);
        foreach (var letter in Letters.Take(letters))
        {
            letter.Owner.Parent!.Active = true;
            MusicManager.PlayOneShotUI("count");
            yield return Wait.RealSeconds(Interval);
        }
        yield return Wait.RealSeconds(Interval);
        Prizes[0].Owner.Parent!.Active = true;
        Joy.Play();
        MusicManager.PlayOneShotUI("newBest");
    }
}
