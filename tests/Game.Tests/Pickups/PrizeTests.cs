namespace Tumbleway.Game.Tests;

/// <summary>Prizes that may lie on the road: phone credit and invitations.</summary>
public class PrizeTests : HeroTest
{
    private static int Slot(int index) => GameDataManager.getVali(G_DataType.RedEnvelope, index);

    [Theory]
    [InlineData(250, 5, 3, 300)]
    [InlineData(0, 5, 1, 100)]
    [InlineData(-1, 5, 0, -1)]
    [InlineData(300, 0, 0, -1)]
    public void TheMenusCanPlanPhoneCreditForARun(int metres, int money, int piece, int distance)
    {
        Road.telephoneFare = Road.Owner.Add<TelephoneFare>();
        Gameplay.setCallsAndDistance(metres, money);
        Assert.Equal(distance, Road.telephoneFare.GetDistance());
        Assert.Equal(piece, Enumerable.Range(1, 5).FirstOrDefault(_ => Road.telephoneFare.OnCreated()));
        Assert.Equal(piece > 0 ? money : 0, Slot(PrizePlan.Laid));
    }

    [Fact]
    public void PhoneCreditRainsInWideningRowsAndWhatIsMissedNoLongerCounts()
    {
        Road.telephoneFare = Road.Owner.Add<TelephoneFare>();
        var rain = Hero.Owner.Add<PlayerTelephoneFare>();
        var start = Feet.Z + rain.startDistance;
        rain.CreateAllTelephoneFare([1, 2, 3, 4, 5, 6, 7]);
        Run(0.8f);
        Assert.Equal(
            [0, 0, 0, 1, 1, 1, 3], rain.OnRoad.Select(fare => (int)MathF.Round((fare.Owner.Position.Z - start) / rain.rowDistance)));
        Assert.Equal(28, Slot(TelephoneFare.Credit));
        RunUntil(() => rain.OnRoad.Count == 0, limit: 10);
        Assert.InRange(Slot(TelephoneFare.Credit), 0, 27);
    }

    [Fact]
    public void InvitationsKeepTheirDistanceAndTheirNumber()
    {
        var invitations = Road.Owner.Add<Invitation>(plan => plan.config = [new() { id = 4, minRange = 2, maxRange = 2, maxCount = 2 }]);
        invitations.Init(4);
        Assert.Equal("001001000000", string.Concat(Enumerable.Range(0, 12).Select(_ => invitations.CheckInvitationCreated() ? 1 : 0)));
        invitations.Init(1);
        Assert.False(invitations.CheckInvitationCreated());
    }
}
