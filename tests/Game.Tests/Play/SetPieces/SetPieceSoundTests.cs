/*
 * Runs onto a beam, a tub and a swimming stretch with a silent sound device, and looks for the
 * clip of each.
 */
namespace Tumbleway.Game.Tests;

public class SetPieceSoundTests : RunTest
{
    [Theory]
    [InlineData(121, "beam")]
    [InlineData(122, "paddle")]
    [InlineData(123, "wade")]
    public void EveryWayOfMovingIsHeard(int piece, string clip)
    {
        using var sound = new SilentSound();
        StartRun();
        LayRoad(Piece(piece, scenery: 1), Piece(0));
        RunUntil(() => Hero.isBalanceShift || Hero.isRowing, limit: 40);
        // Forgets what was played on the way there, so that only sounds of the stretch itself
        // count.
        sound.Played.Clear();
        Run(2);
        Assert.Contains(clip, string.Join(' ', sound.Played));
    }
}
