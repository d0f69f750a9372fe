using Tumbleway.RoadPlans;
using Way = Tumbleway.RoadPlans.Answer;

namespace Tumbleway.Game.Tests;

/// <summary>The check of the plans works with a model of the hero. Here the real one runs them.</summary>
public class CoinWayTests : RunTest
{
    private const int BeatLength = 24;

    // Some pieces have coins in all three lanes at once.
    private const float LeastShare = 0.7f;

    [Theory]
    [InlineData(1, 20)]
    [InlineData(2, 25)]
    [InlineData(3, 32)]
    public void WhoeverFollowsTheCoinsIsNeverHurtAndGetsMostOfThem(int plan, float speed)
    {
        StartBareRun();
        var kit = new Kit();
        List<string> mishaps = [];
        GameEventDispatcher.addListener(CharacterGetObstacleEvent.Name, (_, hit) =>
            mishaps.Add($"{Road.curGround!.Owner.Name}: {((Component)((CharacterGetObstacleEvent)hit).obstacleComp!).Owner.Name}"));
        LayRoad([.. Enumerable.Range(1, 20).Select(map => Piece(map, plan, speed))]);
        for (int map = 1; map <= 20; map++)
        {
            RunUntil(() => Road.curGround!.mapID == map);
            float share = RunPiece(kit, plan, speed);
            mishaps.AddRange(share < LeastShare ? [$"Road_1_{map}: only {share:P0} of the coins"] : []);
            Assert.True(Master.IsGameRun, string.Join('\n', mishaps));
        }

        Assert.True(mishaps.Count == 0, string.Join('\n', mishaps));
    }

    /// <summary>Runs the hero's piece to its end, and answers the share of its coins that were taken.</summary>
    private static float RunPiece(Kit kit, int plan, float speed)
    {
        var piece = Road.curGround!;
        var segment = (SegmentSequence)SegmentFile.Read("", Content.ReadBytes($"Segments/Road_1_{piece.mapID}", SegmentFile.Extension)!)!;
        var (line, records) = (new CentreLine(segment), segment.obstacles![plan - 1]);
        var groups = new MovingGroups(records); // they have arrived when the hero gets there
        var course = new Course(kit, line, [.. groups.At(1)]);
        var coins = records.pickupGroups!.Where(group => group.spawnID == (int)PickupId.Coin && group.name != CoinTrail.RoofLine)
            .SelectMany(group => group.position!.Select(coin =>
                line.SpotOf(groups.PositionOf(group.containerId, group.localPosition + group.localRotation * coin, 1)))).ToList();
        int[] lanes = Lanes(course, coins);
        World.All<PropSpawn>().ForEach(prop => prop.Owner.Active = false);

        int before = GameDataManager.getVali(G_DataType.Coin_Collection);
        int answered = -1;
        while (Road.curGround == piece && Master.IsGameRun)
        {
            var at = line.SpotOf(piece.Owner.PointToLocal(Hero.Owner.Position));
            Assert.True(MathF.Abs(at.Aside) < 2 * Kit.LaneWidth && at.Up > -1, $"The hero left {piece.Owner.Name} at {at}.");
            int lane = lanes[Math.Clamp((int)(at.Along + 3) / BeatLength, 0, lanes.Length - 1)];
            int ahead = (int)(at.Along + speed * kit.JumpSeconds / 2);
            if (Hero.character.trackId != lane)
            {
                Hero.HandleSwipe(lane < Hero.character.trackId ? SwipeDir.Left : SwipeDir.Right);
            }
            else if (course.At(lane, ahead) is Way.Jump or Way.Roll && ahead / BeatLength > answered)
            {
                answered = ahead / BeatLength;
                Hero.HandleSwipe(course.At(lane, ahead) == Way.Jump ? SwipeDir.Up : SwipeDir.Down);
            }

            Step();
        }

        return (float)(GameDataManager.getVali(G_DataType.Coin_Collection) - before) / coins.Count;
    }

    /// <summary>For each beat the lane of its coins, else a passable one on the way to the next coins.</summary>
    private static int[] Lanes(Course course, List<RoadSpot> coins)
    {
        int[] lanes = new int[(int)RoadPlans.Piece.UsualLength / BeatLength];
        for (int beat = lanes.Length - 1, next = 0; beat >= 0; next = lanes[beat--])
        {
            int middle = beat * BeatLength + BeatLength / 2;
            lanes[beat] = Beat.Lanes
                .OrderBy(lane => !coins.Exists(coin =>
                    MathF.Abs(coin.Along - middle) < 3 && MathF.Abs(coin.Aside - lane * Kit.LaneWidth) < 1))
                .ThenBy(lane => course.At(lane, middle) is Way.Avoid or Way.Roof)
                .ThenBy(lane => Math.Abs(lane - next))
                .First();
        }

        return lanes;
    }
}
