/*
 * Plays the opening of the card game for 1.3 seconds and then hands over to the main panel. Show
 * sets up the manager for the card stall before the panel appears. The timer and an early close
 * both end in PlayEnd.
 */
namespace Tumbleway.Game;

/// <summary>Echo fans his cards out, and the game begins.</summary>
public sealed class GuessBeginPanel : AutoFitLanguage, IPreviewed
{
    private const string Name = "GuessBeginPanel";
    private const int DepthAboveTop = 500;
    private const float Seconds = 1.3f;

    public static void Show()
    {
        UIGuessManager.instance.init(UIGuessManager.CardStall);
        GameHelper.ShowPanelPoor(Name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
    }

    /// <summary>The cards are out, or a tap or a key couldn't wait.</summary>
    public void PlayEnd()
    {
        if (IsLive)
        {
            // Stops the timer after an early close, so that the main panel isn't opened a second
            // time.
            this.StopAllRoutines();
            GameHelper.ShowPanelPoor(UIGuessMainPanel.Name, UIManager.instance.GetTopPanelZ() + DepthAboveTop);
            GameHelper.HidePanelPoor(Name);
        }
    }

    public void OnClose() => PlayEnd();

    void IPreviewed.Preview() => this.StopAllRoutines();

    protected override void Activated()
    {
        MusicManager.PlayOneShotUI("guessShuffle");
        this.RestartRoutine(Play());
    }

    private IEnumerator<Wait> Play()
    {
        yield return Wait.Seconds(Seconds);
        PlayEnd();
    }
}
