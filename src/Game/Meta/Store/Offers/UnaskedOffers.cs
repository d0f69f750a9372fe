namespace Tumbleway.Game;

/// <summary>
/// Offers that open by themselves. Whoever has closed one without taking it has said no: it never comes unasked again, and waits behind its
/// door.
/// </summary>
public static class UnaskedOffers
{
    private const string RefusedKey = "OfferRefused";

    /// <param name="panel">The panel that offers.</param>
    public static bool MayCome(string panel) => !PlayerUtils.GetBool(RefusedKey + panel);

    public static void NoteNo(string panel) => PlayerUtils.Save(RefusedKey + panel, true);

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
