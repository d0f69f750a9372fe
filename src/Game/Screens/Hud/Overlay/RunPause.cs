namespace Tumbleway.Game;

/// <summary>Holds the run while the player is elsewhere, in a panel or in another window, and lets it go on.</summary>
internal sealed class RunPause(GameRunUI overlay)
{
    private const float FadeSeconds = 0.18f;

    /// <summary>The run has been held since the window lost the player's attention.</summary>
    private bool waitsForPlayer;

    /// <summary>Nobody has answered for long. The run that goes on is held at once.</summary>
    public static bool IsPlayerMissing { get; set; }

    /// <summary>Lets the run go on once the panel that covered it has faded.</summary>
    /// <param name="resumed">Called then.</param>
    public static void ResumeAfterFade(bool withMusic, Action? resumed = null) => AfterFade(() =>
    {
        Resume(withMusic);
        resumed?.Invoke();
    });

    /// <summary>Whatever stands right before the hero does no harm: who has read something finds the road first.</summary>
    public static void Resume(bool withMusic)
    {
        LTUIInterface.instance.ResumeGame(withMusic);
        LTUIInterface.instance.mInf?.GatherPace();
    }

    /// <summary>Calls back when a panel that has just been closed is out of sight.</summary>
    public static void AfterFade(Action action)
    {
        if (GameRunUI.instance.OrNull() is { IsLive: true } overlay)
        {
            overlay.CallAfter(FadeSeconds, action);
        }
        else
        {
            action();
        }
    }

    /// <summary>Does nothing while the run can't be held.</summary>
    public void OpenScreen() => overlay.Pause(ShowScreen);

    /// <summary>A start, a show or a revival can't be held: the pause comes as soon as the run goes on.</summary>
    public void HoldWhilePlayerIsAway()
    {
        if (World.HasFocus && !IsPlayerMissing)
        {
            waitsForPlayer = false;
        }
        else if (!waitsForPlayer)
        {
            overlay.Pause(() =>
            {
                (waitsForPlayer, IsPlayerMissing) = (true, false);
                ShowScreen();
            });
        }
    }

    private static void ShowScreen()
    {
        MusicManager.instance?.PauseBGM();
        PauseUI.Show();
    }
}
