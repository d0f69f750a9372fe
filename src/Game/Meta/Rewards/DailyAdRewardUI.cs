namespace Tumbleway.Game;

/// <summary>Stand-in: the day's reward for a video; there is none yet, so it counts as closed at once.</summary>
public static class DailyAdRewardUI
{
    public static void Show(CallBack_Void? closed = null) => closed?.Invoke();
}
