namespace Tumbleway.Game.Tests;

/// <summary>The pieces of road on which the hero does something else than run, without anybody who steers.</summary>
public class SetPieceTests : RunTest
{
    private const int Drawbridge = 120;
    private const int Ruler = 121;
    private const int Tub = 122;
    private const int Ring = 123;

    public SetPieceTests() => StartBareRun();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AnOpenBridgeIsCoveredForWhoeverHasATimeOfGrace(bool hasGrace)
    {
        LayRoad(Piece(Drawbridge, obstacles: 1, scenery: 1), Piece(0));
        RunUntil(() => Road.curGround!.mapID == Drawbridge);
        GameHelper.isCoverShow = hasGrace;
        var depth = 0f;
        RunUntil(() => (depth = MathF.Min(depth, Hero.Owner.Position.Y)) < -0.5f || Road.curGround!.mapID == 0, limit: 40);
        Assert.Equal(!hasGrace, depth < -0.5f);
    }

    [Theory]
    [InlineData(Ruler, true, false, "Balance")]
    [InlineData(Tub, false, true, "Row")]
    [InlineData(Ring, false, true, "Swim")]
    public void AStretchHasItsOwnWayOfMovingAndGivesTheUsualOneBack(int piece, bool isSteeredFreely, bool isOnWater, string pose)
    {
        LayRoad(Piece(piece, scenery: 1), Piece(0));
        RunUntil(() => Hero.isBalanceShift || Hero.isRowing, limit: 40);
        Assert.Equal((isSteeredFreely, isOnWater), (Hero.isBalanceShift, Hero.isRowing));
        Run(1);
        Assert.Equal(pose, Hero.HeroAnimation!.animator!.State.Name);

        RunUntil(() => Road.curGround!.mapID == 0, limit: 40);
        Assert.Equal((false, false, 0), (Hero.isBalanceShift, Hero.isRowing, Hero.character.trackId));
        Assert.Equal("Run_Ani_Normal", Hero.HeroAnimation.animator.State.Name);
    }

    [Theory]
    [InlineData("fall")]
    [InlineData("flight")]
    [InlineData("end")]
    public void WhateverEndsAStretchEarlyPutsTheUsualWayOfMovingBack(string end)
    {
        LayRoad(Piece(Tub, scenery: 1), Piece(0));
        RunUntil(() => Hero.isRowing, limit: 40);
        switch (end)
        {
            case "fall":
                Hero.OnDead(DeathType.Land);
                break;
            case "flight":
                Hero.skillControl.StartFly(3, FlightKind.Skill);
                Run(1);
                break;
            default:
                Hero.Reset();
                break;
        }
        Step();
        Assert.False(Hero.isRowing);
        Assert.DoesNotContain(Hero.container.Children, child => child.Name.StartsWith("Tub"));
    }

    [Fact]
    public void OnTheRulerKeysAndAHeldPointerSteerAndNobodyFallsOff()
    {
        LayRoad(Piece(Ruler, scenery: 1), Piece(0));
        RunUntil(() => Hero.isBalanceShift, limit: 40);
        Input.FeedKey(Key.Left, true);
        Run(2);
        Assert.InRange(Hero.Owner.Position.X, -5, -2);
        Input.FeedKey(Key.Left, false);

        Input.FeedPointer(Device.ScreenSize * new Vector2(0.95f, 0.3f), true);
        Run(2);
        Assert.InRange(Hero.Owner.Position.X, 2, 5);
    }
}
