namespace Tumbleway.Game;

/// <summary>
/// Offers that open by themselves. On a day with a no, to whatever it was, none does. Whoever has closed one without taking it has said no: if
/// it has a door, it never comes unasked again, and waits behind it. Without one it stays away for a week.
/// </summary>
public static class UnaskedOffers
{
    private const string RefusedKey = "OfferRefusedOn";
    private const string LastNoKey = "OfferLastNo";
    private const int DaysOfRest = 7;

    private static int Today => Clock.Today.DayNumber;

    /// <param name="panel">The panel that offers.</param>
    public static bool MayCome(string panel, bool hasDoor = true) =>
        PlayerUtils.GetInt(LastNoKey) != Today && PlayerUtils.GetInt(RefusedKey + panel) is var day
            && (day == 0 || !hasDoor && Math.Abs(Today - day) >= DaysOfRest);

    /// <summary>Who has said no today isn't shown the same again before tomorrow, not even as a picture to press.</summary>
    /// <param name="panel">The panel that offers.</param>
    public static bool WasRefusedToday(string panel) => PlayerUtils.GetInt(RefusedKey + panel) == Today;

    /// <summary>The player has refused something, which they may have opened themselves.</summary>
    public static void NoteNo()
    {
        if (PlayerUtils.GetInt(LastNoKey) != Today)
        {
            PlayerUtils.Save(LastNoKey, Today);
        }
    }

    public static void NoteNo(string panel)
    {
        PlayerUtils.Save(RefusedKey + panel, Today);
        NoteNo();
    }

    /// <summary>For an offer of videos that is about to open.</summary>
    /// <returns>What the panel calls when it closes. Without a video watched until then, that was a no.</returns>
    public static CallBack_Void Listen(string panel)
    {
        var before = UniversalVideoManager.Earned;
        return () =>
        {
            if (UniversalVideoManager.Earned == before)
            {
                NoteNo(panel);
            }
        };
    }
}
