namespace Tumbleway.Game.Tests;

/// <summary>The runaway cart, behind which the camera looks back.</summary>
public class ChaseTests : RunTest
{
    [Fact]
    public void TheOpeningTakesNothingOfTheStreetAway()
    {
        StartLevel(6);
        var piece = (Ground?)null;
        RunUntil(
            () =>
            {
                Hero.character.healthy.HealthyValue = 3;
                return (piece = Hero.playerTrackInfo?.curGround) is { mapID: > 100 } && LeadOf(piece.DefaultEndPoint.Position) < 200;
            },
            limit: 60);
        var scenery = piece!.Owner.GetAllInChildren<BuildGroup>().Single();
        var passed = scenery.Slots.Index().Where(entry => LeadOf(scenery.Owner.PointToWorld(entry.Item.localPosition)) < 40).ToList();
        Assert.True(passed.Count > 20);
        Assert.All(passed, entry => Assert.NotNull(scenery.builds[entry.Index]));

        static float LeadOf(Vector3 place) => Hero.Owner.LeadOf(place);
    }
}
