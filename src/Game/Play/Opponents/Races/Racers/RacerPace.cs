namespace Tumbleway.Game;

/// <summary>
/// How fast a rival runs, and why. It has the road's speed, and is a little faster or slower to come where it wishes to be: on the way just
/// before the hero or beside, so that there is always somebody to catch, and on the home stretch where it is to cross the line. How many
/// cross it before the hero depends on how often the hero has stumbled.
/// </summary>
internal sealed class RacerPace(NPCControl racer)
{
    private const float ThinkingSeconds = 0.25f;

    // Metres before the line where the home stretch begins, and behind it where a level's road ends.
    private const float HomeStretch = 140;
    private const float RunOut = 27;

    /// <summary>Metres before the line where all have the places in which they cross it, so that one sees who wins.</summary>
    private const float LastLook = 50;

    /// <summary>The first level of the map that is a race.</summary>
    private const int FirstRace = 3;

    /// <summary>
    /// In the race mode, where no boxes help, whoever runs on for so many metres after a stumble has made up for it. That is half of the way.
    /// </summary>
    private const float MadeUp = 700;

    private const float WishSeconds = 6;

    /// <summary>
    /// Metres before the hero where rivals wish to be on the way. The wishes go round, never two alike, so that places change before one's
    /// eyes. No two neighbours are both behind, so that somebody is always ahead.
    /// </summary>
    private static readonly float[] Wishes = [10, 3, 6, -0.8f, 8];

    /// <summary>Who is to win wishes to be seen there at least.</summary>
    private const float InFront = 5;

    // Rivals pass the hero one after another: who comes from behind waits at the hero's heels, or in a queue there, until the one before it
    // has passed. Metres before the hero, and between two who wait.
    private const float Heels = -1.6f;
    private const float Passed = 2.5f;
    private const float Queue = 1.4f;

    // In the race mode one sees it there for so long before it passes, and the hero has each place for a moment. With boxes places change by
    // what they hold. Who is further back than so many metres before the hero isn't there yet.
    private const float SecondsAtHeels = 1;
    private const float NearHeels = -2.6f;

    // Metres at the line: from the hero to the rival before it, to the one behind it, and from one rival to the next. Those behind need room
    // to get out of the hero's lane.
    private const float Defeat = 2;
    private const float Victory = 1.5f;
    private const float Apart = 1.5f;
    private const float ApartBehind = 3.2f;

    /// <summary>Metres before the hero. Who is further back runs below the picture's edge, or under the buttons.</summary>
    private const float OutOfPicture = -1.7f;

    // Metres before the hero where a rival stands and waits, and by which each of them goes further.
    private const int LeastLead = 50;
    private const int MostLead = 70;
    private const int LeastSpareLead = 2;
    private const int MostSpareLead = 10;

    private readonly int SelfDistanceOffset = Chance.Range(LeastSpareLead, MostSpareLead);
    private int maxDis = LeastLead;
    private float sinceThought;
    private float? speedToLine;
    private float atHeels;
    private int rivalsBehind;

    /// <summary>
    /// Metres a second by which a rival overtakes faster than it would a newcomer. In the race mode the hero's victories in a row spur it on.
    /// </summary>
    public float Spur { get; set; } = 2;

    public bool WaitsForHero => racer.Lead >= maxDis + SelfDistanceOffset;

    /// <summary>Everybody runs for their place at the line, and nobody throws any more, as a hit would cost the race.</summary>
    public static bool IsOnHomeStretch => MetresLeft < HomeStretch;

    private static float MetresLeft =>
        DataController.isPkMode && DataController.instance is { CurPKRoadLength: > 0 and var length } ? length - DynamicData.RunDistance
        : LevelModelManager.Instance is { type: LevelType.BuffPropMatch } level ? level.GetCurNum() - RunOut
        : float.PositiveInfinity;

    /// <summary>Nobody loses their very first race.</summary>
    private static bool IsPresent => DataController.isPkMode
        ? NPCManager.instance is { IsFirstRace: true }
        : LevelModelManager.Instance is { levelID: FirstRace };

    private static bool HasTimeSinceStumble => DataController.isPkMode && MetresLeft + DynamicData.RunDistance - DynamicData.LastStumble > MadeUp;

    /// <summary>How many rivals are to win: one for each time that the hero has stumbled.</summary>
    private static int Winners => IsPresent ? 0 : Math.Max(0, DynamicData.Stumbles - (HasTimeSinceStumble ? 1 : 0));

    public void Step()
    {
        if ((sinceThought += Clock.Delta) >= ThinkingSeconds)
        {
            WatchHeels(sinceThought);
            (sinceThought, maxDis) = (0, Chance.Range(LeastLead, MostLead));
            updateSpeed();
        }
    }

    /// <summary>Whoever is held up, or runs by a plan of its own, keeps its speed.</summary>
    internal void updateSpeed()
    {
        if (racer is { canChangeSpeed: true, isStopRun: false, BuffProps.IsHeldUp: false } && PlayerControl.Instance is { } hero)
        {
            racer.currentSpeed = SpeedBeside(hero, racer.Lead);
        }
    }

    private float SpeedBeside(PlayerControl hero, float lead)
    {
        if (GroundManager.instance?.rewardItem is { npcRunInfo: var run })
        {
            return SpeedForMoney(hero, lead, run);
        }

        var (place, winners) = (racer.CountBefore(), Math.Min(Winners, NPCControl.OnRoad.Count));
        var roadSpeed = GroundManager.instance?.curGround?.moveSpeed ?? hero.currentSpeed;
        var wish = IsOnHomeStretch ? LeadAtLine(place, winners) : LeadOnTheWay(lead, isWinner: place < winners);
        if (lead < OutOfPicture)
        {
            // It hurries back, but doesn't shoot past the hero.
            return SpeedTo(MathF.Min(0, wish), seconds: 0.33f, slower: 4, faster: 10);
        }
        if (!IsOnHomeStretch)
        {
            return SpeedTo(wish, seconds: 1.25f, slower: 4, faster: MathF.Min(4, 2 + Spur));
        }
        // Who is to win the race mode keeps one speed to the line, so that the hero's boost beats it. With boxes everybody has boosts.
        if (DataController.isPkMode && place < winners)
        {
            return speedToLine ??= SpeedTo(wish, seconds: MathF.Max(1, MetresLeft / roadSpeed), slower: 10, faster: 4);
        }

        // Who is to come first keeps up with any boost, so that a last box carries the hero past the others, but not past everybody.
        var isFirst = place == 0 && winners > 0;
        return SpeedTo(wish, seconds: MathF.Max(0.5f, (MetresLeft - LastLook) / roadSpeed), slower: 10,
            faster: 4 + (isFirst ? MathF.Max(0, hero.GetCurrentSpeed() - roadSpeed) : 0));

        // It would be there in so many seconds, but is at most by these metres a second slower or faster than the road. It waits for a hero who
        // is held up, or they would never meet again.
        float SpeedTo(float goal, float seconds, float slower, float faster) =>
            MathF.Min(roadSpeed, hero.currentSpeed) + Math.Clamp((goal - lead) / seconds, -slower, faster);
    }

    /// <summary>With red envelopes the poor catch up, and the rich don't run away.</summary>
    private float SpeedForMoney(PlayerControl hero, float lead, RewardNpcRunInfo run) =>
        racer.curRank >= hero.curRank + run.behindPlayerRank ? MathF.Min(racer.currentSpeed + Chance.Value, run.maxSpeed)
        : racer.curRank <= hero.curRank + run.frontPlayerRank && lead > run.maxDistance ? MathF.Max(racer.currentSpeed - Chance.Value, run.minSpeed)
        : racer.currentSpeed;

    private float LeadOnTheWay(float lead, bool isWinner)
    {
        var wish = Wishes[((int)(racer.RunTime / WishSeconds) + NPCControl.OnRoad.IndexOf(racer)) % Wishes.Length];
        wish = isWinner ? MathF.Max(wish, InFront) : wish;
        var before = racer.CountBefore(Passed);
        var waits = before > 0 || (DataController.isPkMode && atHeels < SecondsAtHeels);
        return lead < 0 && waits ? MathF.Min(wish, Heels - Queue * Math.Max(0, before - 1)) : wish;
    }

    private void WatchHeels(float seconds)
    {
        var behind = NPCControl.OnRoad.Count(static rival => rival.Lead < 0);
        atHeels = behind == rivalsBehind && racer.Lead > NearHeels ? atHeels + seconds : 0;
        rivalsBehind = behind;
    }

    private static float LeadAtLine(int place, int winners) =>
        place < winners ? Defeat + Apart * (winners - 1 - place) : -Victory - ApartBehind * (place - winners);
}
