namespace Tumbleway.Game.Tests;

public class CountryTests : RunTest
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
            // Pieces beyond the end of a style keep the first plan. The street in which runs begin may look different each time.
            var plans = road.GetBuildStyleIDs(list, country, 0)!.Concat(Enumerable.Repeat(1, list.mapContents.Length));
            Assert.Equal([sceneryPlan], plans.Take(list.mapContents.Length).Skip(1).Distinct());
        }
    }

    [Fact]
    public void EveryCountryHasALandmarkAndMusicOfItsOwn()
    {
        StartServices();
        var countries = Template.Require("Road/Endless").Copy().Require<MapRandom>().sceneBuildIDsCountryArr;
        var skyline = Template.Require("Road/Skyline").Copy();

        Assert.All(countries, country => Assert.NotNull(skyline.Child(country.skyboxName)));
        Assert.Equal(countries.Length, Enumerable.Range(0, countries.Length).Select(MusicOf).Distinct().Count());

        static string? MusicOf(int country)
        {
            MusicManager.instance.Run.Arrangement = country;
            return MusicManager.getAudioClip("BGM")?.Name;
        }
    }

    [Fact]
    public void TheLightChangesWithTheHourAndInTheParkAndIsPutBack()
    {
        StartBareRun();
        var sky = Atmosphere.Sky;
        var usual = Horizon("Day");
        BeginAtHour(1);
        Run(4);
        Assert.Equal(Horizon("DayLate"), sky.GetVector("_Horizon"));

        LayRoad(Piece(9), Piece(9));
        BeginAtHour(0);
        Run(9);
        Assert.Equal(Horizon("DayPark"), sky.GetVector("_Horizon"));

        World.First<DistrictLight>()!.Owner.Active = false;
        Assert.Equal(usual, sky.GetVector("_Horizon"));

        static Vector4 Horizon(string name) => Material.Require("Materials/Skies/" + name).GetVector("_Horizon");

        void BeginAtHour(int hour)
        {
            do
            {
                Road.Sequences.Restart();
            }
            while ((int)Road.Sequences.FirstHour! % 3 != hour);
        }
    }

    /// <summary>Its far walls are as pale as the sky, and would cut pieces out of it.</summary>
    [Fact]
    public void NoLandmarkIsSeenThroughACavern()
    {
        StartBareRun();
        LayRoad(Piece(55), Piece(55));
        Run(4);
        Assert.False(IsLandmarkSeen());

        LayRoad(Piece(9), Piece(9));
        Run(4);
        Assert.True(IsLandmarkSeen());

        static bool IsLandmarkSeen() => World.First<Skyline>()!.Owner.GetAllInChildren<MeshRenderer>().Exists(landmark => landmark.IsLive);
    }

    /// <summary>The same piece comes back in another country, where that ground would be out of place.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(33)] // a quay
    public void AQuarterHasItsOwnGroundAndLightOnlyInItsCountry(int street)
    {
        const int Snow = 4;
        StartBareRun();
        LayRoad(Piece(street, scenery: Snow), Piece(street, scenery: Snow));
        Atmosphere.Sky = GameControl.LoadSky("Snow");
        Run(9);
        Assert.Equal("SledgeTrack", StreetUnderHero());
        Assert.True(Atmosphere.Sky.GetVector("_WindowLight").W > 0.9f, "no window is lit");

        LayRoad(Piece(street, scenery: 1), Piece(street, scenery: 1));
        Atmosphere.Sky = GameControl.LoadSky("Day");
        Run(9);
        Assert.Equal("Blackboard", StreetUnderHero());
        Assert.Equal(0, Atmosphere.Sky.GetVector("_WindowLight").W);

        static string StreetUnderHero()
        {
            var asphalt = Material.Require("Materials/Road/Asphalt");
            var street = Road.curGround!.Owner.GetAllInChildren<MeshRenderer>().Find(surface => surface.Material == asphalt)!;
            return (street.OwnSky ?? Atmosphere.Sky).Swapped(street.Material).Name;
        }
    }

    [Fact]
    public void AnotherCountryStandsInForOneWithoutItsSky()
    {
        StartBareRun();
        Road.startMapRandom.sceneBuildIDsCountryArr[0].skyboxName = "Lost";
        Road.Sequences.Restart();
        Assert.Equal(GameControl.FallbackCountry, RunSequences.Country);
        ExpectError("lacks 'Lost'");
    }

    [Fact]
    public void AnotherCountryStandsInForOneWhoseSceneryLacksItsModel()
    {
        StartBareRun();
        SpawnManager.instance!.AddBuildPrefab(Template.Parse("<Object><Model source='Models/Lost' /></Object>", "Test/Pennants"));
        Road.Sequences.Restart();
        Assert.Equal(GameControl.FallbackCountry, RunSequences.Country);
        ExpectError("Models/Lost");
        ExpectError("lacks 'Pennants'");
    }
}
