namespace Tumbleway.Game;

/// <summary>The road of a boss fight: groups of pieces in a cycle, in the scenery of the country, until the boss is done.</summary>
public sealed class BossRoad(GroundManager road)
{
    /// <summary>Pieces that are laid before a boss must have appeared.</summary>
    private const int MostWithoutBoss = 4;

    /// <summary>After so many pieces, about a quarter of a minute, the fight passes into the next quarter of the town.</summary>
    private const int PiecesInQuarter = 4;

    private const float SecondsToFall = 1.5f;

    private static readonly int[] SpecialStretches =
    [
        (int)SpecialKind.Tutorial, (int)SpecialKind.Boss, (int)SpecialKind.SkipStory, (int)SpecialKind.SkipStart,
        (int)SpecialKind.SkipFish, (int)SpecialKind.Choose, (int)SpecialKind.Assist,
    ];

    private MapConfig[][] bossMapConfig = [];
    private int[] bossMapBuilds = [];
    private int[] skipRoadIndex = [];
    private int bossMapIndex;
    private int firstQuarter;
    private int laid;
    private int mapBuildCount;

    /// <summary>The positions in the first scene list whose scenery belongs to a special stretch.</summary>
    public static int[] SpecialPositionsOf(MapRandom sequencer) => sequencer.GetSpecialRoadsIndex(0, SpecialStretches);

    public void AvoidSpecialStretchesOf(MapRandom sequencer) => skipRoadIndex = SpecialPositionsOf(sequencer);

    /// <summary>Takes the sequencer's next entries as the groups, and answers the first piece.</summary>
    public MapConfig? Begin(int groups)
    {
        firstQuarter = Chance.Range(0, road.mapRandom.quarters);
        bossMapConfig = [.. Enumerable.Range(0, groups).Select(_ => road.mapRandom.GetNextAllMapContents())];
        bossMapBuilds = road.mapRandom.GetSceneBuildIDsCountryRandom(RunSequences.Country);
        bossMapIndex = mapBuildCount = -1;
        laid = 0;
        return NextPiece();
    }

    public MapConfig? NextPiece()
    {
        if (laid++ >= MostWithoutBoss && BossManager.instance is not { activeBoss: not null })
        {
            Log.ErrorOnce("No boss has come onto the boss road.");
            road.groundType = GroundType.Normal;
            return null;
        }
        if (bossMapConfig is [] || bossMapConfig[++bossMapIndex % bossMapConfig.Length] is not [_, ..] group)
        {
            road.groundType = GroundType.Normal;
            return null;
        }
        var record = Chance.Pick(InQuarter(firstQuarter + bossMapIndex / PiecesInQuarter, group));
        record.decorationID = NextScenery() ?? record.decorationID;
        return record;
    }

    /// <summary>
    /// The boss is beaten. In a level nobody runs on for long: what lies ahead gives way to the line, as soon as the hero can have seen
    /// him fall.
    /// </summary>
    public void LeadOut()
    {
        if (road.groundType != GroundType.Boss)
        {
            return;
        }
        road.groundType = GroundType.Normal;
        if (LevelModelManager.Instance is not null && PlayerControl.Instance is { } hero && road.curGround is { } current)
        {
            var isNearEnd = hero.Owner.LeadOf(current.endPos) < hero.GetCurrentSpeed() * SecondsToFall;
            road.Chain.RemoveBehind(isNearEnd ? current.nextGround ?? current : current);
            road.AddNextRoad(true);
            road.nextMapGround?.Owner.Get<Obstacles>()?.ShowSceneryAtOnce();
        }
    }

    /// <summary>The group's pieces that lie in that quarter of the town, or all if none does.</summary>
    private MapConfig[] InQuarter(int quarter, MapConfig[] group)
    {
        var quarters = road.mapRandom.quarters;
        return Array.FindAll(group, piece => piece.mapID % quarters == quarter % quarters) is [_, ..] there ? there : group;
    }

    private int? NextScenery()
    {
        for (var tried = 0; tried < bossMapBuilds.Length; tried++)
        {
            mapBuildCount = (mapBuildCount + 1) % bossMapBuilds.Length;
            if (Array.IndexOf(skipRoadIndex, mapBuildCount) < 0)
            {
                return bossMapBuilds[mapBuildCount];
            }
        }
        return null;
    }
}
