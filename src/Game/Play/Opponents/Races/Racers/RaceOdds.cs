namespace Tumbleway.Game;

/// <summary>
/// Who is to win a race of the race mode. After a defeat races are friendly; who has won several in a row must not stumble often.
/// </summary>
internal static class RaceOdds
{
    /// <summary>Metres at the line between the hero and the rival behind it. Further back one would hardly see it.</summary>
    private const float Victory = 1.5f;

    /// <summary>Metres at the line between the hero and the rival before it.</summary>
    private const float Defeat = 2;

    /// <summary>How often one may stumble and still win, by the races won in a row.</summary>
    private static readonly int[] Forgiven = [int.MaxValue, int.MaxValue, 1];

    private static int WinsInARow => NPCManager.instance?.PlayerGetChampionTimes ?? 0;

    /// <summary>How many rivals are to be before the hero at the line.</summary>
    public static int Favourites => Math.Clamp(
        DynamicData.Stumbles - Forgiven[Math.Min(WinsInARow, Forgiven.Length - 1)], 0, NPCManager.CurRunningNPCList.Count);

    /// <summary>Metres that a rival is to be before the hero at the line.</summary>
    /// <param name="place">Among the rivals, from 0.</param>
    public static float LeadAtLine(int place) => place < Favourites
        ? Defeat + RacePack.Apart * (Favourites - 1 - place)
        : -Victory - RacePack.Apart * (place - Favourites);
}
