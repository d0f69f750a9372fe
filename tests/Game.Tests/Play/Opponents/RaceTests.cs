namespace Tumbleway.Game.Tests;

/// <summary>Races against two computer runners, from the hub to the line and back.</summary>
public class RaceTests : RunTest
{
    private static List<NPCControl> Rivals => NPCManager.CurRunningNPCList;
    private static NPCManager Racers => NPCManager.instance!;

    [Fact]
    public void ARaceIsRunByThreeAndThePlacesAtTheLineCount()
    {
        OpenMainScene();
        StartRace();
        Assert.Equal(2, Rivals.Select(rival => rival.npcModelId).Distinct().Count());
        Assert.DoesNotContain(GameDataManager.getCurrentRoleIndex(), Rivals.Select(rival => rival.npcModelId));

        var bot = new Bot(BotSettings.Expert);
        RunUntil(() =>
        {
            bot.Step();
            return GameHelper.isPkEnd;
        }, limit: 120);
        var (order, place) = (Racers.GetPkRunRank(), Racers.GetPlayerRank());
        Assert.Equal(place - 1, Array.IndexOf(order, GameDataManager.getVali(G_DataType.Role_Id)));
        Assert.Equal(place == 1 ? 1 : 0, Racers.PlayerGetChampionTimes);
        Assert.All(Rivals, rival => Assert.InRange(rival.RunDistance, 1000, 1900));

        // Who is a few metres away is a moment away.
        var times = Racers.GetPkTimes();
        Assert.Equal(times.Order(), times);
        Assert.InRange(times[^1] - times[0], 0, 1);

        RunUntil(() => PKGameOver.instance is { IsLive: true });
        PKGameOver.instance!.OnClose();
        RunUntil(() => Master.GameState == GameState.Start);
        Assert.Empty(Rivals);
        ShowHubStage();
        StartRun();
        Run(3);
        Assert.True(Hero.GetCurrentSpeed() > 10 && Road.startMapRandom == Road.Owner.Require<MapRandom>());
    }

    [Theory]
    [InlineData(0, 3, 0.8f, 1)]
    [InlineData(1, 0, 0, 1)]
    [InlineData(1, 1, 0.2f, 1)] // there is time to make up for it
    [InlineData(1, 1, 0.8f, 2)]
    [InlineData(1, 2, 0.2f, 2)]
    [InlineData(1, 2, 0.8f, 3)]
    public void OnlyTheVeryFirstRaceIsWonHoweverOftenOneStumbles(int racesBefore, int stumbles, float way, int place)
    {
        OpenMainScene();
        Racers.NPCAccumulateNum = 2 * racesBefore;
        StartRace();
        RunUntil(() =>
        {
            Hero.character.isInvicinble = true;
            while (DynamicData.Stumbles < stumbles && DynamicData.RunDistance > way * DataController.instance.CurPKRoadLength)
            {
                DynamicData.Stumble();
            }
            return GameHelper.isPkEnd;
        }, limit: 120);
        Assert.Equal(place, Racers.GetPlayerRank());
    }

    [Fact]
    public void AHeroWhoLeadsIsPassedByOneAfterTheOther()
    {
        OpenMainScene();
        StartRace();
        Run(10);
        Rivals.ForEach(static rival => rival.charCtrl.Relocate(rival.Owner.Position with { Z = Hero.Owner.Position.Z - 5 }));
        var (first, second) = (SecondsUntil(2), SecondsUntil(3));
        Assert.True(first > 1.5f && second > 1.5f, $"{first:0.0} s in the first place, {second:0.0} in the second");

        static float SecondsUntil(int place)
        {
            var start = Clock.Time;
            RunUntil(() =>
            {
                Hero.character.isInvicinble = true;
                return Racers.GetPlayerRank() >= place;
            }, limit: 30);
            return Clock.Time - start;
        }
    }

    [Theory]
    [InlineData(0, 4, 8)]
    [InlineData(0, -4, -8)]
    [InlineData(0.5f, 4, 8)]
    [InlineData(0.5f, -4, 4)]
    [InlineData(1, 4, 8)]
    [InlineData(1, -4, -8)]
    public void TheHeadsGoFromOneEndOfTheBarToTheOther(float way, float one, float other)
    {
        OpenMainScene();
        StartRace();
        Run(1);
        DynamicData.RunDistance = way * DataController.instance.CurPKRoadLength;
        foreach (var (rival, lead) in Rivals.Zip([one, other]))
        {
            rival.charCtrl.Relocate(rival.Owner.Position with { Z = Hero.Owner.Position.Z + lead });
        }
        Step();
        var bar = World.First<RaceWay>()!;
        var heads = new[] { bar.PlayerIconSlider.Value, bar.NPC1IconSlider.Value, bar.NPC2IconSlider.Value };
        Assert.Equal(way, way switch { 0 => heads.Min(), 1 => heads.Max(), _ => heads[0] }, 0.01);
        Assert.Equal((one > 0, other > 0, other > one), (heads[1] > heads[0], heads[2] > heads[0], heads[2] > heads[1]));
    }

    [Theory]
    [InlineData(-5, -9, 1)]
    [InlineData(0, 0, 2)]
    [InlineData(4, -4, 2)]
    [InlineData(4, 0, 2)]
    [InlineData(3, 8, 3)]
    public void OnlyWhoIsAheadOfBothIsFirst(float one, float other, int place)
    {
        OpenMainScene();
        foreach (var (index, lead) in new[] { one, other }.Index())
        {
            Racers.GetNPC(index + 2).Owner.Position = Hero.Owner.Position + new Vector3(0, 0, lead);
        }
        Assert.Equal(place, Racers.GetPlayerRank());
        Assert.Equal(
            "", string.Join(' ', Racers.GetPkNameStr().Except([GameHelper.PKPlayerName, .. Rivals.Select(rival => rival.NPCName)])));
        Racers.DestroyNPC();
    }

    [Theory]
    [InlineData(0.3f)]
    [InlineData(12)]
    public void WhoLeavesARaceFindsNothingOfItInTheNextRun(float seconds)
    {
        OpenMainScene();
        StartRace(isWaiting: false);
        Run(seconds);
        Gameplay.EndGame();
        LTUIInterface.instance.GotoMenuScene(MenuTarget.HubAfterPause);
        RunUntil(() => UIMain.instance is { IsLive: true });
        Run(1);
        Assert.Empty(Rivals);
        Assert.Empty(NPCControl.OnRoad);

        StartRun();
        Run(3);
        Assert.True(Master.IsGameRun && Hero.GetCurrentSpeed() > 10 && CameraFollow.Instance!.cam.Owner.IsActiveInWorld);
        Assert.True(Road.startMapRandom == Road.Owner.Require<MapRandom>() && !GameHelper.isPkEnd);
    }
}
