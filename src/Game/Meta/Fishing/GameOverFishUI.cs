/*
 * Fills a closing panel when init runs, from the catch that FishManager holds, the run's coins and
 * the run time. The numbers are read once, so later changes show only after another init.
 */
namespace Tumbleway.Game;

/// <summary>The sum of a fishing run. Nothing opens it.</summary>
public sealed class GameOverFishUI : AutoFitLanguage, IPreviewed
{
    public const string c_name = "GameOverFishUI";

    public Label m_textCoin = null!;
    public Label m_textFish = null!;
    public Label m_textTime = null!;

    public int m_IFishCount { get; private set; }

    public static void Show() => GameHelper.ShowPanelPoor<GameOverFishUI>(c_name).init();

    public void init()
    {
        // Adds the lengths of the lists of all kinds: three of one kind and two of another give 5.
        m_IFishCount = FishManager.instance.getFishDataData().Values.Sum(kind => kind.Count);
        m_textCoin.Text = $"{GameDataManager.getVali(G_DataType.Coin_Collection)}";
        m_textFish.Text = $"{m_IFishCount}";
        m_textTime.Text = DateUtil.HoursMinutesSeconds(TimeSpan.FromSeconds(DynamicData.RunTime));
    }

    public void OnClickCatch() => UIFishReward.Show();

    public void OnClose() => GameHelper.HidePanelPoor(c_name);

    void IPreviewed.Preview() => init();
}
