using Tumbleway.RoadPlans;

namespace Tumbleway.Game.Tests;

/// <summary>The set pieces of the road's kit, each alone on a street, passed by somebody who presses keys or swipes.</summary>
public class FeatureTests : RunTest
{
    private const int FirstPiece = 900;
    private const int Lead = 96;
    private const int Length = 288;
    private const float MovePause = 0.5f;
    private const int StepsOfASwipe = 6;

    /// <summary>Where one must do something, and what: metres from the set piece, and the way one swipes.</summary>
    private static readonly Dictionary<string, string> Moves = new()
    {
        ["SlidingCrates"] = "-30 Right",
        ["Convoy"] = "-70 Left",
        ["BrickCastle"] = "-30 Left",
        ["BrickHouse"] = "-30 Left",
        ["ConvoyOnTheLeft"] = "-60 Right",
        ["PerhapsATramOnTheLeft"] = "-30 Right",
        ["Sleepers"] = "12 Right",
        ["SleepySnowmen"] = "-30 Right, 12 Left",
        ["GreatStomper"] = "-30 Right",
        ["WindowWallLeft"] = "-30 Left",
        ["WindowWallRight"] = "-30 Right",
        ["Slingshot"] = "-1 Down, -1 Up",
        ["Snowball"] = "10 Right, 30 Left",
        ["Overtaking"] = "-12 Right, 50 Left, 110 Right",
    };

    /// <summary>They lead away from the road, or make the run another one.</summary>
    private static readonly string[] Elsewhere = ["FloatingRainbow", "StarSling"];

    private readonly Queue<(Vector2 Place, bool IsDown)> gesture = [];

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void EverySetPieceIsPassedUnhurtByKeysAndBySwipes(bool byKeys)
    {
        var kit = new Kit();
        string[] features = [.. kit.All("feature").Keys.Except(Elsewhere)];
        foreach (var (place, feature) in features.Index())
        {
            WriteContent(
                $"Segments/Road_1_{FirstPiece + place}{SegmentFile.Extension}", SegmentFile.Write(Street(place, feature, kit).Build()));
        }

        StartBareRun();
        var now = "";
        List<string> mishaps = [];
        GameEventDispatcher.addListener(CharacterGetObstacleEvent.Name, (_, _) => mishaps.Add(now));
        LayRoad([.. features.Index().Select(feature => Piece(FirstPiece + feature.Index, obstacles: 1, scenery: 1))]);
        foreach (var (place, feature) in features.Index())
        {
            RunUntil(() => Road.curGround!.mapID == FirstPiece + place);
            now = feature;
            Pass(Road.curGround!, Moves.GetValueOrDefault(feature, ""), byKeys);
            Assert.True(Master.IsGameRun, $"The run ended at {feature}.");
        }

        Assert.Empty(mishaps);
    }

    private static Piece Street(int place, string feature, Kit kit) => new(feature, $"""
        piece {FirstPiece + place} length={Length} cast=treat treasures=false
        road
          {Length} street
        obstacles easy
          feature {Lead} {feature}
        """, kit);

    private void Pass(Ground piece, string moves, bool byKeys)
    {
        Queue<string[]> plan = new(moves.Split(", ", StringSplitOptions.RemoveEmptyEntries).Select(move => move.Split(' ')));
        if (Hero.character.trackId != 0)
        {
            Move(Hero.character.trackId < 0 ? Key.Right : Key.Left, byKeys);
        }

        for (var rested = 0f; Road.curGround == piece && Master.IsGameRun; rested += Clock.StepLength)
        {
            var along = piece.Owner.PointToLocal(Hero.Owner.Position).Z - Lead;
            if (rested > MovePause && plan.TryPeek(out var next) && along >= int.Parse(next[0]))
            {
                plan.Dequeue();
                Move(Enum.Parse<Key>(next[1]), byKeys);
                rested = 0;
            }
            if (gesture.TryDequeue(out var point))
            {
                Input.FeedPointer(point.Place, point.IsDown);
            }
            Step();
        }
    }

    private void Move(Key way, bool byKeys)
    {
        if (byKeys)
        {
            Input.FeedKeyStroke(way);
            return;
        }

        var middle = Device.ScreenSize / 2;
        var stroke = 0.25f * Device.ScreenSize.Y * way switch
        {
            Key.Left => -Vector2.UnitX,
            Key.Right => Vector2.UnitX,
            Key.Up => Vector2.UnitY,
            _ => -Vector2.UnitY,
        };
        for (var step = 0; step <= StepsOfASwipe; step++)
        {
            gesture.Enqueue((middle + stroke * step / StepsOfASwipe, true));
        }
        gesture.Enqueue((middle + stroke, false));
    }
}
