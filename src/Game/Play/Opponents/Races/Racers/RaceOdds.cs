namespace Tumbleway.Game;

/// <summary>
/// Who is to win a race. In the race mode who has won several in a row must not stumble often, and after a defeat races are friendly. On the
/// map the first race is friendly, and in the later ones each stumble counts.
/// </summary>
internal static class RaceOdds
{
    /// <summary>Metres at the line between the hero and the rival behind it. Further back one would hardly see it.</summary>
    private const float Victory = 1.5f;

    /// <summary>Metres at the line between the hero and the rival before it.</summary>
    private const float Defeat = 2;

    /// <summary>Who is to win is seen in front, some metres before the hero.</summary>
    private const float InFront = 5;

    private const int WinsBeforeStrictness = 2;

    // How many rivals win against a hero who has stumbled never, once, and so on.
    private static readonly int[] Friendly = [0];
    private static readonly int[] Strict = [0, 0, 1, 2];
    private static readonly int[] OfLevels = [0, 1, 3];

    private static int[] Rules => LevelModelManager.Instance is { type: LevelType.BuffPropMatch, levelID: var level }
        ? level == RacerPace.FirstRace ? Friendly : OfLevels
        : NPCManager.instance is { PlayerGetChampionTimes: >= WinsBeforeStrictness } ? Strict : Friendly;

    /// <summary>How many rivals are to be before the hero at the line.</summary>
    private static int Favourites => Math.Min(Rules[Math.Min(DynamicData.Stumbles, Rules.Length - 1)], NPCControl.OnRoad.Count);

    /// <summary>Where a racer wishes to be on the way, in metres before the hero.</summary>
    /// <param name="number">Tells it from the others.</param>
    public static float WishOf(NPCControl racer, int number, PlayerControl hero)
    {
        var wish = RacePack.WishOf(number, racer.RunTime);
        return RacePack.InTurn(PlaceOf(racer) < Favourites ? MathF.Max(wish, InFront) : wish, racer, hero.Owner);
    }

    /// <summary>
    /// The speed on the last metres. Who is to win the race mode runs at one pace to the line, and so can be beaten by a boost. With boxes
    /// everybody has boosts, and only one right before the line is out of reach.
    /// </summary>
    public static float SpeedOfDash(NPCControl racer, float lead, float wayLeft, float roadSpeed)
    {
        var place = PlaceOf(racer);
        if (RacePack.IsOutOfPicture(lead))
        {
            return RacePack.SpeedFor(LeadAtLine(place), lead, roadSpeed);
        }
        var speed = RacePack.SpeedOfDash(LeadAtLine(place), lead, wayLeft, roadSpeed);
        return place < Favourites && !racer.canChangeSpeed ? racer.DashSpeed ??= speed : speed;
    }

    /// <summary>Metres that a rival is to be before the hero at the line.</summary>
    private static float LeadAtLine(int place) => place < Favourites
        ? Defeat + RacePack.Apart * (Favourites - 1 - place)
        : -Victory - RacePack.Apart * (place - Favourites);

    /// <summary>From 0, without the hero.</summary>
    private static int PlaceOf(NPCControl racer)
    {
        var place = 0;
        foreach (var other in NPCControl.OnRoad)
        {
            place += other.IsBefore(racer) ? 1 : 0;
        }
        return place;
    }
}
