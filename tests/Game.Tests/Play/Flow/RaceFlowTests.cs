namespace Tumbleway.Game.Tests;

public class RaceFlowTests : RunTest
{
    [Theory]
    [InlineData(-10, 3)]
    [InlineData(10, 0)]
    public void ARaceLeadsFromItsLineUpOverItsOwnRoadToItsResultAndBack(float leadOfRivals, int winsInARow)
    {
        OpenMainScene();
        var racers = NPCManager.instance!;
        racers.PlayerGetChampionTimes = 2;
        Road.PKMapRandomPool =
            [new SceneObject("Race").Add<MapRandom>(road => road.mapContentArrList = [new() { mapContents = [Piece(9)] }])];
        StartRace();
        Assert.Equal(9, Road.curGround!.nextGround!.mapID);
        var dolly = PKRunOpening.instance!.CamPo!;
        Run(1);
        var lead = dolly.Position.Z - CameraFollow.Instance!.Owner.Position.Z;
        Run(1);
        Assert.Equal(lead, dolly.Position.Z - CameraFollow.Instance.Owner.Position.Z, 0.5);

        NPCManager.CurRunningNPCList.ForEach(rival => rival.charCtrl.Relocate(Hero.Owner.Position + Vector3.UnitZ * leadOfRivals));
        GameControl.instance!.EndPkRunGame();
        Run(2);
        GameRunUI.instance!.OnClose();
        Assert.True(GameHelper.isPkEnd && Master.IsGameRun);
        Run(1.2f);
        Assert.Equal(GameState.PKEnd, Master.GameState);
        RunUntil(() => !GameHelper.isPkEnd);
        Assert.Equal(winsInARow, racers.PlayerGetChampionTimes);

        Gameplay.EndGame();
        Assert.False(PKRunOpening.instance.Owner.Active);
        Assert.Empty(World.All<Ground>());
    }

    [Fact]
    public void EveryRacerShowsAPushAndAStumble()
    {
        OpenMainScene();
        StartRace();
        List<CharacterControl> racers = [Hero, .. NPCManager.CurRunningNPCList];
        racers.ForEach(static racer => racer.running.StartAcc(accTime: 1, recorder: null, speedUp: true, isenergySpeed: false));
        Assert.All(racers, static racer => Assert.True(racer.NewSpeedUpParticle!.Active));
        racers.ForEach(static racer => racer.running.StartAcc(accTime: 1, recorder: null, speedUp: false, isenergySpeed: false));
        Assert.All(racers, static racer =>
            Assert.Equal((false, true), (racer.NewSpeedUpParticle!.Active, racer.NewSpeedDownParicle!.Active)));
    }
}
