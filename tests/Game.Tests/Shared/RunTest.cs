namespace Tumbleway.Game.Tests;

/// <summary>A <see cref="GameTest"/> that can go straight into the main scene and into an endless run.</summary>
public abstract class RunTest : GameTest
{
    protected static GroundManager Road => GroundManager.instance!;
    protected static PlayerControl Hero => PlayerControl.Instance!;
    protected static CopyPools Pools => SpawnManager.instance!.Pools;

    /// <summary>A piece that has just been laid must not stand bare until its scenery comes.</summary>
    protected static void AssertHasItsScenery(Ground piece)
    {
        var atFirst = Shown();
        Run(0.2f);
        Assert.InRange(atFirst, Shown() / 2, Shown());

        int Shown() => piece.Owner.GetAllInChildren<MeshRenderer>().Count;
    }

    /// <summary>What the menus call. It works without them, too.</summary>
    protected static UIInterface Gameplay { get; } = new VessaUIGameInterface();

    /// <summary>The hero is running on the endless road. There are no panels, sounds or items.</summary>
    protected static void StartBareRun()
    {
        Scenes.Load("Main");
        RunUntil(() => Master.IsGameRun);
    }

    /// <summary>A mission level, whose story has been tapped away.</summary>
    protected static void StartLevel(int id)
    {
        Assert.True(GameSetup.StartLevel(id));
        RunUntil(() => Master.GameState == GameState.Pause || Master.IsGameRun);
        while (!Master.IsGameRun)
        {
            UISpeak.instance!.OnClickNextStep();
            Step();
        }
    }

    /// <summary>All services are up, the road is laid and the hero stands on it, as behind the hub.</summary>
    protected static void OpenMainScene(bool asNewPlayer = false)
    {
        StartServices();
        Scenes.Load("Main");
        var lessons = TutorialManager.instance!;
        lessons.IsTutorial = lessons.IsFlyTutorial = lessons.IsMechaTutorial = asNewPlayer;
        PlayerUtils.Save(SequenceMarkers.StoryKey, !asNewPlayer);
        Unfolding.Step = asNewPlayer ? 0 : 100;
        RunUntil(() => Gameplay.getLoadAssetPercent() >= 1);
        DataController.instance.SaveGameData();
        ShowHubStage();
    }

    /// <summary>What the hub asks of the gameplay when it opens, at the start or after a run.</summary>
    protected static void ShowHubStage()
    {
        Gameplay.InitNormalGround();
        Gameplay.ShowMainModelUI(RoleAni.Select);
        Gameplay.ShowSelectScene(true, default);
        Step();
    }

    /// <summary>The hero is running, with all services and the overlay, as after a press on the hub's start button.</summary>
    protected static void StartRun(bool asNewPlayer = false)
    {
        if (GameControl.instance is null)
        {
            OpenMainScene(asNewPlayer);
        }
        else if (SelectSceneControl.instance is { isSceneActive: false })
        {
            ShowHubStage();
        }
        GameDataManager.SetGameMode((int)GameModel.Adventure);
        Gameplay.StartLoadGame();
        Gameplay.InitEndless();
        RunUntil(() => Master.IsGameRun);
    }

    /// <summary>From the main scene, as after a press on the hub's race button.</summary>
    /// <param name="isWaiting">Until the racers are off.</param>
    protected static void StartRace(bool isWaiting = true)
    {
        GameDataManager.SetGameMode((int)GameModel.Race);
        Gameplay.RemoveAllGround();
        Gameplay.StartLoadGame();
        Gameplay.InitPKRun();
        if (isWaiting)
        {
            RunUntil(() => PKRunStartPanel.instance is { IsLive: true });
            PKRunStartPanel.instance!.OnClickStartGame();
            RunUntil(() => Master.IsGameRun);
        }
    }

    /// <summary>Lays a fresh road that goes round these entries. An obstacle plan of 0 leaves a piece empty.</summary>
    protected static void LayRoad(params MapContent[] entries)
    {
        Road.startMapRandom.mapContentArrList = [new MapContentArr { mapContents = entries }];
        Hero.ResetPosition(Vector3.Zero);
        Hero.Owner.Rotation = Quaternion.Identity;
        Road.Initialize(Road.isTutorial);
    }

    /// <summary>Skips all pieces of a mission level before the last.</summary>
    protected static void RunToTheLine(float along = 30)
    {
        Road.RemoveAllRoad();
        while (Road.mapRandom.GetNextMapContent()!.mapID is not (GameOver.FinishPiece or GameOver.NearFinishPiece))
        {
        }
        Road.mapRandom.SceneMapId--;
        Road.AddNextRoad(true);
        var finish = Road.curGround!.Owner;
        Hero.ResetPosition(finish.PointToWorld(new(0, 0, along)));
        Hero.Owner.Rotation = finish.Rotation;
    }

    protected static MapContent Piece(int map, int obstacles = 0, float speed = 20, int scenery = 0) =>
        new() { mapID = map, obstacleID = obstacles, speed = speed, decorationID = scenery, distanceFlag = true };
}
