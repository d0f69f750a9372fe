namespace Tumbleway.Game;

/// <summary>Lists the coins, score, distance and time of a run.</summary>
public sealed class GameOverRunUI : Component
{
    public Label m_textCoin = null!;
    public Label m_textScore = null!;
    public Label m_textDistance = null!;
    public Label m_textTime = null!;

    public void Show()
    {
        Owner.Active = true;
        Refresh();
    }

    public void Hide() => Owner.Active = false;

    public void Refresh()
    {
        var run = LTUIInterface.instance;
        m_textCoin.SetNumber(run.GetPlayerSingleRoundCurrency());
        m_textScore.SetNumber(run.GetPlayerRunScoreWithAdd());
        m_textDistance.SetNumber((int)DynamicData.RunDistance);
        m_textTime.Text = run.GetPlayerRunTime();
    }
}
