using System.Globalization;

namespace Tumbleway.Game;

/// <summary>A wait that began at a saved second. No clock that is set back makes it longer than its full length.</summary>
public sealed class SavedWait(string key, int seconds)
{
    public int SecondsLeft
    {
        get
        {
            if (Start > DataController.CurTimeSpan)
            {
                Begin();
            }
            return (int)Math.Clamp(Start + seconds + 1 - DataController.CurTimeSpan, 0, seconds);
        }
    }

    public bool IsOver => SecondsLeft == 0;

    private long Start => long.TryParse(PlayerUtils.GetString(key), CultureInfo.InvariantCulture, out var start) ? start : 0;

    public void Begin() => Save(DataController.CurTimeSpan);

    public void Forget() => Save(0);

    private void Save(long start) => PlayerUtils.Save(key, start.ToString(CultureInfo.InvariantCulture));
}
