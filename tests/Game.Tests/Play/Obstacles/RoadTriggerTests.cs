namespace Tumbleway.Game.Tests;

public sealed class RoadTriggerTests : RunTest
{
    private static readonly Vector3 AcrossTheRoad = new(9, 4, 1);

    public RoadTriggerTests()
    {
        StartRun();
        LayRoad(Piece(0));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AStoryOpensOnContactUnlessAStopTimesIt(bool isTimed)
    {
        WriteContent("Obstacle/Special/Sign.xml", "<Object />");
        var plan = Pass(new()
        {
            storyControl = [Ahead(new StoryControlData { size = AcrossTheRoad, storyID = 1, openTimeTrigger = isTimed })],
            obstacleSpecials = [Ahead(new ObstacleSpecialConstantData { prefabName = "Sign" })],
        });

        Assert.Equal(!isTimed, UISpeak.instance is { IsLive: true });
        if (!isTimed)
        {
            // Whoever has read looks for the road first.
            RunUntil(() =>
            {
                UISpeak.instance.OrNull()?.OnClickNextStep();
                return Master.IsGameRun;
            });
            Assert.InRange(Hero.character.healthy.time, 2, 3);
        }
        Assert.NotNull(plan.Owner.Descendant("Sign(Clone)"));
        plan.PutbackObstacles();
        Step();
        Assert.Null(plan.Owner.Descendant("Sign(Clone)"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhoSwipesWhileSomebodySpeaksTurnsTheLineAndSteers(bool byKeys)
    {
        Pass(new() { storyControl = [Ahead(new StoryControlData { size = AcrossTheRoad, storyID = 1 })] });

        RunUntil(() =>
        {
            Swipe();
            Run(1.2f);
            return Master.IsGameRun;
        });
        Assert.Equal(-1, Hero.character.trackId);

        void Swipe()
        {
            if (byKeys)
            {
                Input.FeedKeyStroke(Key.Left);
                return;
            }
            foreach (var x in new[] { 400, 300, 200 })
            {
                Input.FeedPointer(new Vector2(x, 640), true);
                Step();
            }
            Input.FeedPointer(new Vector2(200, 640), false);
        }
    }

    [Fact]
    public void WhoTurnsTheLastLineWithSpaceDoesNotJump()
    {
        Pass(new() { storyControl = [Ahead(new StoryControlData { size = AcrossTheRoad, storyID = 1 })] });

        RunUntil(static () =>
        {
            Run(1.3f);
            Input.FeedKeyStroke(Key.Space);
            Step();
            Step();
            return Master.IsGameRun;
        });
        Assert.False(Hero.character.IsJump);
    }

    [Fact]
    public void ATriggerHidesTheOverlay()
    {
        RunUntil(() => GameRunUI.instance is { IsLive: true });

        Pass(new() { uicameraShow = [Ahead(new UICameraShowData { radius = 3 })] });

        Assert.Equal(Vector3.Zero, GameRunUI.instance!.Owner.LocalScale);
    }

    [Fact]
    public void RunningThroughThePushItemEndsTheFlightTutorial()
    {
        var tutorial = TutorialManager.instance!;
        (tutorial.isSkip, tutorial.HasFlightSkill, tutorial.IsFlyTutorial, Road.pushTutorialState) = (false, true, true, 1);
        SpawnManager.instance!.flyIcon = Template.Parse("<Object><Object name='icon1' active='false' /></Object>");

        var plan = Pass(new() { gamePushItem = [Ahead(new GamePushItemData())] });

        Assert.Equal((false, true, 3), (tutorial.IsFlyTutorial, Hero.isFlySkillTutorial, Road.pushTutorialState));
        Assert.Null(plan.gamePushItem[0].icon);
    }

    [Fact]
    public void TheMechaPushItemIsLoggedOnceAndEndsItsTutorial()
    {
        var tutorial = TutorialManager.instance!;
        (tutorial.isSkip, tutorial.HasMechs, tutorial.IsMechaTutorial, Road.pushTutorialState) = (false, true, true, 2);
        SpawnManager.instance!.mechaIcon = Template.Parse("<Object />");

        var item = Pass(new() { gamePushItem = [Ahead(new GamePushItemData())] }).gamePushItem[0];

        Assert.Equal((GamePushItem.PushType.机甲, null, 0), (item.pushType, item.icon, Road.pushTutorialState));
        Assert.Equal((false, true, 1), (tutorial.IsMechaTutorial, Hero.isMechaSkillTutorial, PlayerUtils.GetInt("LogTutorialId3")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void ASceneBetweenTwoDialoguesPlaysOnlyOnARoadThatHasOne(bool hasScene)
    {
        Road.m_speicalScene = hasScene ? new SceneObject().Add<GameSpecialScene>() : null;
        var trigger = new SceneObject { Position = new(0, 0, 5) }.Add<BuildingRoadScene>();
        (trigger.m_speakIDBefore, trigger.m_speakIDAfter) = (1, 2);
        trigger.Owner.SetTriggerBox(Vector3.Zero, AcrossTheRoad);
        Run(2);
        Assert.Equal(hasScene, UISpeak.instance is { IsLive: true });

        RunUntil(() =>
        {
            UISpeak.instance.OrNull()?.OnClickNextStep();
            return Master.IsGameRun && UISpeak.instance is not { IsLive: true };
        });

        Assert.True(CameraFollow.Instance!.cam.IsOn && GameRunUI.instance!.IsLive);
    }

    [Fact]
    public void WhatCanBeKickedHangsUntilItIsTouched()
    {
        var place = new Vector3(0, 1, 15);
        var can = Template.Parse("<Object><SphereShape isTrigger='true' /><CanbeKick mass='0.002' /></Object>")
            .Copy(place, Quaternion.Identity);

        RunUntil(() => can.Position != place, limit: 4);
        Assert.InRange(Hero.Owner.Position.Z, place.Z - 2, place.Z);
        Run(0.3f);
        Assert.True(can.Position is { Y: > 2, Z: > 17 });
        RunUntil(() => can.Position.Y < 0, limit: 4);
    }

    [Fact]
    public void ATroublemakerClearsWhatItTouchesAndAPowerUpMindsOnlyTheHero()
    {
        var place = new Vector3(0, 0, 15);
        var crate = Template.Require("Obstacle/Crate").Copy(place, Quaternion.Identity);
        var gift = Template.Parse("<Object><SphereShape isTrigger='true' /><PowerUp /></Object>").Copy(place, Quaternion.Identity);
        Template.Parse("<Object><SphereShape isTrigger='true' /><Troublemaker /></Object>").Copy(place, Quaternion.Identity);

        Step(2);
        Assert.Equal((false, true), (crate.Active, gift.Active));
        RunUntil(() => !gift.Active, limit: 4);
    }

    [Fact]
    public void AJackInTheBoxSoundsOnceAsItJumps()
    {
        using var sound = new SilentSound();
        var jack = new ObstacleComponentFieldInfoData
        {
            obstacleID = Array.IndexOf(SpawnManager.instance!.prefabNames, "JackBox") + 1,
            localPosition = new(3, 0, 30),
            localScale = Vector3.One,
            animType = (int)ObstacleAnimType.距离触发一个动画,
            activeAnimClip = new() { name = "active" },
        };

        Pass(new() { obstacleInfoList = [jack] });

        Assert.Single(sound.Played, name => name == "jack_in_the_box");
    }

    private static T Ahead<T>(T record) where T : PlacedRecord => new SceneObject { Position = new(0, 0, 5) }.WritePose(record);

    private static ObstacleGroup Pass(ObstacleGroupData data)
    {
        var plan = new SceneObject("Plan").Add<ObstacleGroup>();
        plan.CreateObstacleGroup(data, isPlaying: true);
        plan.ShowObstacles(BuildStyle.普通, onlyCoinsShow: false);
        Run(2);
        return plan;
    }
}
