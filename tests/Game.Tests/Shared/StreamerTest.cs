namespace Tumbleway.Game.Tests;

/// <summary>Holds the run still and carries the hero by hand, so that only the streamer is under test.</summary>
public abstract class StreamerTest : RunTest
{
    protected StreamerTest()
    {
        StartBareRun();
        Master.GameState = GameState.Pause;
    }

    /// <summary>The pieces from the hero's to the end of the road.</summary>
    protected static List<Ground> Ahead()
    {
        List<Ground> pieces = [];
        for (var piece = Road.curGround; piece is not null; piece = piece.nextGround)
        {
            pieces.Add(piece);
        }
        return pieces;
    }

    protected static MapContent Marker(SpecialKind kind, int covers = 0, float chance = 0, int alternatives = 0) =>
        new() { type = MapType.特殊, mapID = (int)kind, speed = covers, pipeSpeed = chance, decorationID = alternatives };

    protected static void PutHeroAt(SceneObject node, float beyond = 0)
    {
        Hero.ResetPosition(node.Position + node.Forward * beyond);
        Hero.Owner.Rotation = node.Rotation;
        Road.GetMoveDirection(Hero.Owner.Position, true, Hero);
        Step();
    }

    /// <summary>Goes to the end of the hero's piece and onto the next.</summary>
    protected static Ground EnterNextPiece()
    {
        PutHeroAt(Road.curGround!.EndPoint, beyond: -1);
        PutHeroAt(Road.curGround.nextGround!.StartPoint, beyond: 1);
        PutHeroAt(Road.curGround.trackNode[^2]);
        Run(0.2f);
        return Road.curGround;
    }

    protected static int[] MapsOfNextPieces(int count) => [.. Enumerable.Range(0, count).Select(_ => EnterNextPiece().mapID)];

    protected static MapRandom NewSequence(params MapContent[] entries) => new SceneObject("Sequence").Add<MapRandom>(sequence =>
        sequence.mapContentArrList = [new MapContentArr { mapContents = entries }]);

    protected static int PiecesInTheWorld() => World.All<Ground>().Count;
}
