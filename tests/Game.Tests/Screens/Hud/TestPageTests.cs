namespace Tumbleway.Game.Tests;

/// <summary>What developers find in their overlay, and players never.</summary>
public class TestPageTests : HudTest
{
    [Fact]
    public void ARunIsSlowedFlownAndGivenWeakEnemies()
    {
        Device.HasDeveloperTools = true;
        StartEmptyRun();
        BriscoToolView.Show();
        BriscoToolView.instance!.Turn((int)ToolViewType.TEST);
        Play("wait 0.2; press Fly; wait 1.5");
        Assert.True(Hero.character.isFly);
        Play("press Land; wait 0.2");
        var enemy = new EnemyControlData { HP = 500 };
        Assert.Equal(500, TestEnemyHP.PointsOf(enemy));
        Play("press Weak; wait 0.2");
        Assert.Equal(1, TestEnemyHP.PointsOf(enemy));

        BriscoToolView.instance.SetSpeed(0.1f);
        var before = DynamicData.RunDistance;
        Run(1);
        Assert.InRange(DynamicData.RunDistance - before, 0.1f, 6);
    }

    [Fact]
    public void TheHeroIsTriedOutByCommands()
    {
        Template.Require("Shell/ModelLoaders").Copy();
        StartEmptyRun();
        Template.Require("Races/Manager").Copy();
        Assert.Equal("No pet", DeveloperCommands.Run("pet -1"));
        Hold((int)ItemIDCustom.Pet, 1);
        Assert.Equal("OK", DeveloperCommands.Run("pet 0"));
        Assert.True(Hero.shipsContrl.characterContrl.isHavePet);
        Assert.Equal("2 began Jump", DeveloperCommands.Run("anim Jump"));
        Assert.Equal("OK", DeveloperCommands.Run("copy Models/Pickups/Coin"));
        Assert.Equal("OK", DeveloperCommands.Run("wear Materials/Skies/Day"));
        Assert.Contains("no Nothing", DeveloperCommands.Run("wear Nothing"));
        Assert.Equal("OK", DeveloperCommands.Run("copy Debug/GrowUp"));
        Assert.Equal("4 run", DeveloperCommands.Run("racers"));
        Run(1);
        Assert.True(Hero.character.isGrowUp);
    }

    [Fact]
    public void APicturesBorderGrowsWithIt()
    {
        var picture = Path.Combine(Device.DataFolder, "frame.png");
        File.WriteAllText(picture + ".meta", "name: 5\n        width: 10\n      border: {x: 2, y: 4, z: 6, w: 8}\n");
        Assert.Equal("True", DeveloperCommands.Run($"border {picture} 0.5 2"));
        Assert.Equal("name: 5\n        width: 5\n      border: {x: 1, y: 8, z: 3, w: 16}\n", File.ReadAllText(picture + ".meta"));
    }

    [Fact]
    public void FilesOfAGroupAreNamedAfterTheFirst()
    {
        ResourceViewGroupData group = new();
        group.AddPath("C:\\Game\\Assets\\Heroes\\Pip.big.png");
        group.AddPath("C:/Game/Assets/Heroes/Pip.big.png");
        group.AddPath("Tock.png");
        Assert.Equal((2, "Pip.big", "Assets/Heroes/Pip.big.png"), (group.Count, group.FileNameWithoutExtend, group.ProjectPath));
        Assert.Equal(("Tock.png", ""), (group.GetPath(1), group.GetPath(2)));
    }

    [Theory]
    [InlineData("ease 0 0.3 0.6", "0")]
    [InlineData("ease 1 0.3 0.6", "1")]
    [InlineData("bytes nowhere", "nowhere")]
    [InlineData("magnet buy", "True: 角色属性1等级 2")]
    [InlineData("item 2 500", "__3500__")]
    [InlineData("item two", "item ID COUNT")]
    [InlineData("slot 105 7", "value is : 7")]
    [InlineData("levels 9", "__9__")]
    [InlineData("stars 2 9", "2: 3")]
    [InlineData("stars 7000 1", "There is no level 7000")]
    [InlineData("", "slot NUMBER [VALUE]")]
    [InlineData("tables", "OK")]
    [InlineData("join Road/Levels/Level36 Road/Endless", "lists")]
    [InlineData("join Boss/Boss1", "no road")]
    [InlineData("score 700", "700")]
    public void ALineOfACommandIsAnswered(string line, string answer)
    {
        StartServices();
        Hold((int)ItemID.Coin, 3000);
        Assert.Contains(answer, DeveloperCommands.Run(line));
        Assert.Equal(line == "tables", Directory.Exists(Device.DataFolder + "/examples"));
    }

    [Fact]
    public void JoinedRoadsKeepTheirLibraries()
    {
        MapRandom Road(params MapLib[] libraries) => new SceneObject().Add<MapRandom>(road =>
        {
            (road.mapLib, road.mapPackage) = (libraries, libraries[..2]);
            road.mapContentArrList = [new() { mapContents = [new() { type = MapType.随机 }, new() { type = MapType.打组 }, new() { mapID = 5 }] }];
        });
        var joined = new SceneObject().Add<CombineMapRandom>(made => made.mapRandoms =
            [Road(new("1_1", ""), new("2_1", ""), new("3_1", "")), Road(new("4_1", ""), new("5_1", ""))]);
        joined.Combine();
        var road = joined.Owner.Require<MapRandom>();
        Assert.Equal([4, 3, 5], road.mapContentArrList[1].mapContents.Select(entry => entry.mapID));
        Assert.Equal((5, 4), (road.mapLib.Length, road.mapPackage.Length));
    }
}
