namespace Tumbleway.Game;

public enum TypeTimer
{
    Hours_Minuts_Seconds,
    Minuts_Seconds,
    Seconds,
}

/// <summary>Counts down to a time of the calendar, once a second, for as long as it is shown.</summary>
public sealed class UITimer : Component
{
    public Label? m_textTime;

    private DateTime m_timeFinish;

    /// <summary>Whole days count only in <see cref="TypeTimer.Seconds"/>.</summary>
    public static string Format(TimeSpan left, TypeTimer type) => type switch
    {
        TypeTimer.Hours_Minuts_Seconds => $"{left.Hours:D2}:{left.Minutes:D2}:{left.Seconds:D2}",
        TypeTimer.Minuts_Seconds => $"{left.Hours * TimeSpan.MinutesPerHour + left.Minutes:D2}:{left.Seconds:D2}",
        _ => $"{(int)left.TotalSeconds}",
    };

    /// <param name="callback_update">Hears the whole seconds that are left.</param>
    /// <param name="isClearLastTime">False lets a countdown that is under way keep its earlier end.</param>
    public void init(
        CallBack_Void? callback_finish,
        CallBack_Void_I? callback_update,
        DateTime timeFinish,
        TypeTimer type = TypeTimer.Minuts_Seconds,
        bool isClearLastTime = true)
    {
        if (Owner.IsActiveInWorld)
        {
            m_timeFinish = isClearLastTime || Clock.Now >= m_timeFinish ? timeFinish : m_timeFinish;
            this.RestartRoutine(CountDown(callback_finish, callback_update, type));
        }
    }

    public void StopTime() => this.StopRoutine(nameof(CountDown));

    public void RefreshTime(string st) => m_textTime?.Text = st;

    private IEnumerator<Wait> CountDown(CallBack_Void? finished, CallBack_Void_I? ticked, TypeTimer type)
    {
        while (finished is null || Clock.Now < m_timeFinish)
        {
            var left = Clock.Now < m_timeFinish ? m_timeFinish - Clock.Now : TimeSpan.Zero;
            RefreshTime(Format(left, type));
            ticked?.Invoke((int)left.TotalSeconds);
            yield return Wait.RealSeconds(1);
        }
        finished();
    }
}
