namespace Tumbleway.Game;

/// <summary>How often one position may show an advert.</summary>
/// <param name="mPushRate">The chance in percent that an advert between two screens is shown.</param>
/// <param name="maxPlayTimeOneDay">One more than this pass.</param>
public sealed record AdCoverParam(int position, int mPushRate, int maxPlayTimeOneDay)
{
    public int PaysADay => maxPlayTimeOneDay + 1;

    public bool IsUsedUp => AdHelper.GetAdPlayedTimesToDayAtPosition(position) > maxPlayTimeOneDay;
}
