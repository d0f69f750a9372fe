namespace Tumbleway.Game.Tests;

/// <summary>Props and triggers that the endless road doesn't hold.</summary>
public sealed class RarePropTests : PickupTest
{
    private const string Ball = "<SphereShape isTrigger='true' radius='1.5' />";

    [Fact]
    public void APistolIsForTheHeroAloneAndMakesTheLevelOneWithEnemies()
    {
        var level = LevelModelManager.Instance ?? new SceneObject().Add<LevelModelManager>();
        var pistol = LayProp(PropSpawnType.Pistol);
        pistol.GetProp(new SceneObject { Active = false }.Add<PlebControl>());
        Assert.True(pistol.IsLive);

        RunUntil(() => !pistol.IsLive, limit: 1);

        Assert.Equal(LevelType.Enemy, level.type);
        Assert.True(level.IsComplete(0)); // the run is still won at its line
    }

    [Fact]
    public void AnAssistPropShowsOneHelperAndLetsTheOverlayCallIt()
    {
        var assist = LayProp(PropSpawnType.AssistProp, "<Object name='Tobold' /><Object name='Varnel' />");
        assist.Init();
        Assert.Single(assist.Owner.Children, helper => helper.Active);

        RunUntil(() => !assist.IsLive, limit: 1);
        Run(3);

        Assert.Equal((true, 1), (Road.IsAssistShowed, GameRunUI.instance!.Assist.curGameHelpTimes));
    }

    [Fact]
    public void AHelperIsSentToTheNearestBoxesAhead()
    {
        var plan = new SceneObject().Add<ObstacleGroup>().Owner;
        var assist = LayProp(PropSpawnType.AssistProp);
        assist.Owner.SetParent(plan);
        float[] leads = [-5, 60, 20];
        var piles = leads.Select(lead => new SceneObject("Boxes", plan) { Position = Ahead(lead) }.Add<BoxGroupHitFly>()).ToList();

        Assert.Equal(piles[2], assist.GetNearstBoxGroup());
    }

    [Fact]
    public void ABalloonPopsWhereItsMarkIs()
    {
        var bunch = LayAhead($"""
            <Object>
              <Object name="Balloon">{Ball}<BalloonBomb bombTemp="Effects/Poof" /></Object>
              <Object name="explorePos" position="0 3 0" />
            </Object>
            """);

        RunUntil(() => !bunch.Child("Balloon")!.Active, limit: 1);

        AssertNear(bunch.Child("explorePos")!.Position, World.Find("Poof")!.Position);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AnEagleMarkRaisesTheFlightOfAnEagleOnly(bool ridesEagle)
    {
        Powers.StartFly(10, FlightKind.Skill);
        Run(2);
        (Hero.character.isRide, Hero.shipsContrl.driverId) = (ridesEagle, 0);

        LayAhead("<Object><SphereShape isTrigger='true' radius='4' /><EagleTrigger height='5' /></Object>");
        Run(3);

        Assert.Equal(Powers.flyHeight + 5, Powers.targetFlyHeight);
        Assert.Equal(Powers.flyHeight + (ridesEagle ? 5 : 0), Hero.character.flyHeight, 0.1f);
    }

    [Fact]
    public void AFloatingRainbowLeadsOntoItsRoad()
    {
        var rainbow = LayAhead($"<Object>{Ball}<Getrainbow_Scene_Spc rainbowID='3' /></Object>");

        RunUntil(() => Road.groundType == GroundType.Rainbow, limit: 3);

        Assert.Equal((false, 3), (rainbow.Active, RainbowManger.instance!.RainbowRoadID));
    }

    private static SceneObject LayAhead(string template) => Template.Parse(template).Copy(Ahead(6), Quaternion.Identity);

    private static PropSpawn LayProp(PropSpawnType kind, string children = "") =>
        LayAhead($"<Object tag='Prop' layer='Item'>{Ball}<PropSpawn propType='{kind}' />{children}</Object>").Require<PropSpawn>();
}
