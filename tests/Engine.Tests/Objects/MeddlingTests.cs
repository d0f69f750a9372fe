namespace Tumbleway.Engine.Tests;

/// <summary>Hooks that change the very tree whose change they are being told of.</summary>
public class MeddlingTests : EngineTest
{
    private readonly SceneObject parent;
    private readonly Meddler meddler;
    private readonly SceneObject child;
    private readonly Diary diary;

    public MeddlingTests()
    {
        parent = new SceneObject("Parent");
        meddler = parent.Add<Meddler>();
        child = new SceneObject("Child", parent);
        diary = child.Add<Diary>();
        diary.Read();
    }

    [Theory]
    [InlineData("hides")]
    [InlineData("puts away")]
    [InlineData("destroys")]
    public void AChildIsDeactivatedWhateverItsClosingParentDoesWithIt(string deed)
    {
        var pool = new SceneObject("Pool") { Active = false };
        var grandchild = new SceneObject("Grandchild", child).Add<Diary>();
        meddler.WhenDeactivated = deed switch
        {
            "hides" => () => child.Active = false,
            "puts away" => () => child.SetParent(pool),
            _ => child.DestroyNow,
        };

        parent.Active = false;

        Assert.StartsWith("deactivated", diary.Read());
        Assert.False(diary.IsLive || grandchild.IsLive);
    }

    [Fact]
    public void AChildThatItsOpeningParentHandsOnIsActivated()
    {
        parent.Active = false;
        meddler.WhenActivated = () => child.SetParent(null);

        parent.Active = true;

        Assert.Equal("deactivated activated", diary.Read());
    }

    [Fact]
    public void ActivationWaitsUntilCreationIsOver()
    {
        var order = "";
        parent.Add<Meddler>(late =>
        {
            late.WhenActivated = () => order += "activated";
            late.WhenCreated = () =>
            {
                late.IsOn = true;
                order += "created ";
            };
        });

        Assert.Equal("created activated", order);
    }

    [Fact]
    public void NothingOutlivesItsDestroyedParent()
    {
        SceneObject? farewell = null;
        meddler.WhenDeactivated = () => parent.Active = true;
        meddler.WhenDestroyed = () => farewell = new SceneObject("Farewell", parent);

        parent.DestroyNow();

        Assert.False(parent.IsActiveInWorld || child.IsActiveInWorld || farewell!.Exists);
    }

    [Fact]
    public void AReceiverThatLeavesCostsTheNextOneNoMessage()
    {
        var neighbour = parent.Add<Diary>();
        var leaver = new SceneObject("Leaver", parent) { SiblingIndex = 0 };
        leaver.Add<Meddler>().WhenTold = leaver.DestroyNow;
        meddler.WhenTold = meddler.RemoveNow;

        parent.SendDownwards("Ping");

        Assert.Equal(("created activated ping", "ping"), (neighbour.Read(), diary.Read()));
    }

    [Fact]
    public void DelaysThatAreNoNumberHoldNothingUp()
    {
        var wasCalled = false;
        new SceneObject().Destroy(float.NaN);
        child.Destroy();
        meddler.CallAfter(float.NaN, () => wasCalled = true);

        Step();

        Assert.Equal((false, true), (child.Exists, wasCalled));
    }
}
