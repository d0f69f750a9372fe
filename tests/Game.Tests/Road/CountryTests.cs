namespace Tumbleway.Game.Tests;

public class CountryTests : GameTest
{
    /// <summary>The harbour's sky floods the lawns, so the town's scenery under it would stand in the sea.</summary>
    [Theory]
    [InlineData(0, 1, "Asphalt")]
    [InlineData(1, 3, "Planks")]
    [InlineData(2, 4, "SnowTrack")]
    [InlineData(3, 5, "CocoaTrack")]
    [InlineData(4, 2, "WetAsphalt")]
    [InlineData(5, 6, "PlateTrack")]
    public void ACountryKeepsItsSceneryAndItsGroundAllTheWay(int country, int sceneryPlan, string street)
    {
        var road = Template.Require("Road/Endless").Copy().Require<MapRandom>();
        var sky = GameControl.LoadSky(road.sceneBuildIDsCountryArr[country].skyboxName);

        Assert.Equal(street, sky.Swapped(Material.Require("Materials/Road/Asphalt")).Name);
        foreach (var list in road.mapContentArrList)
        {
            // Pieces beyond the end of a style keep the first plan.
            var plans = road.GetBuildStyleIDs(list, country, 0)!.Concat(Enumerable.Repeat(1, list.mapContents.Length));
            Assert.Equal([sceneryPlan], plans.Take(list.mapContents.Length).Distinct());
        }
    }
}
