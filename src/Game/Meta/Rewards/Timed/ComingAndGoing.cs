using System.Globalization;

namespace Tumbleway.Game;

/// <summary>The clock of something that comes and goes: it stays for five minutes, after which the next one takes half as long.</summary>
public abstract class ComingAndGoing(string timeKey)
{
    private const int SecondsAway = 150;
    private const int SecondsHere = 300;

    /// <summary>When it last came or went, in ticks. Damage, and a time to come, count as now.</summary>
    public DateTime m_lastTime
    {
        get
        {
            if (long.TryParse(Settings.GetString(timeKey), CultureInfo.InvariantCulture, out var ticks)
                && ticks > 0 && ticks <= Clock.Now.Ticks)
            {
                return new DateTime(ticks);
            }
            Reset(isReady: false);
            return Clock.Now;
        }
    }

    public bool m_isReady => Settings.GetInt(ReadyKey) == 1;

    /// <summary>Something keeps it here.</summary>
    protected virtual bool IsHeld => false;

    private string ReadyKey => $"{timeKey}0";

    /// <summary>Moves it on if it is time. It only moves while someone looks.</summary>
    /// <returns>The seconds until it comes; 0 while it is here.</returns>
    public int showReadyTime()
    {
        var passed = (Clock.Now - m_lastTime).TotalSeconds;
        if (m_isReady && IsHeld)
        {
            return 0;
        }
        if (passed >= (m_isReady ? SecondsHere : SecondsAway))
        {
            Reset(!m_isReady);
            passed = 0;
        }
        return m_isReady ? 0 : SecondsAway - (int)passed;
    }

    /// <summary>The same clock, told to the end.</summary>
    /// <returns>The seconds until it comes, or while it is here, until it leaves.</returns>
    public int showAllTime()
    {
        var away = showReadyTime();
        return away > 0 ? away : SecondsHere - (int)(Clock.Now - m_lastTime).TotalSeconds;
    }

    private void Reset(bool isReady)
    {
        using var together = Settings.Together();
        Settings.SetString(timeKey, Clock.Now.Ticks.ToString(CultureInfo.InvariantCulture));
        Settings.SetInt(ReadyKey, isReady ? 1 : 0);
    }
}
