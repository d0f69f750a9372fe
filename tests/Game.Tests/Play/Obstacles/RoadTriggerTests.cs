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
        Assert.NotNull(plan.Owner.Descendant("Sign(Clone)"));
        plan.PutbackObstacles();
        Step();
        Assert.Null(plan.Owner.Descendant("Sign(Clone)"));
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
        (tutorial.isSkip, tutorial.HasFlightSkill, tutorial.IsFlyTutorial) = (false, true, true);
        SpawnManager.instance!.flyIcon = Template.Parse("<Object><Object name='icon1' active='false' /></Object>");

        var plan = Pass(new() { gamePushItem = [Ahead(new GamePushItemData())] });

        Assert.Equal((false, true, 3), (tutorial.IsFlyTutorial, Hero.isFlySkillTutorial, Road.pushTutorialState));
        Assert.Null(plan.gamePushItem[0].icon);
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

        Assert.Single(sound.Played, name => name.EndsWith("boing"));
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
