/*
 * Pins down what the event dispatcher does when listeners are added, removed or fail while an
 * event is on its way. Listeners A and B append their letter to calls, which Raise empties before
 * it dispatches, so the returned string tells who heard the event and in what order.
 */
namespace Tumbleway.Game.Tests;

public class EventBusTests : GameTest
{
    private const string Tag = "test";

    private string calls = "";

    [Fact]
    public void AListenerIsHeldOnce()
    {
        Listen(A, B, A);

        Assert.Equal("AB", Raise());
    }

    [Fact]
    public void ChangesDuringADispatchCountFromTheNextOne()
    {
        Listen(Swap, A);

        // Swap runs first and trades A for B, but the running dispatch still reaches A; B is heard
        // from the second one.
        Assert.Equal(["A", "B"], [Raise(), Raise()]);

        void Swap(object? sender, GameEvent evt)
        {
            GameEventDispatcher.removeListener(Tag, A);
            Listen(B);
        }
    }

    [Fact]
    public void AnInnerDispatchAppliesTheRemovals()
    {
        GameEventDispatcher.addListener("inner", (_, _) => GameEventDispatcher.removeListener(Tag, B));
        // The removal of B is applied when the inner dispatch ends, so the outer one no longer
        // reaches B.
        Listen((_, _) => GameEventDispatcher.dispatcherEvent(null, new GameEvent("inner")), A, B);

        Assert.Equal("A", Raise());
    }

    [Fact]
    public void AListenerThatLeavesAndReturnsWithinADispatchStays()
    {
        // Adding A again has to cancel its pending removal, or the second Raise would return an
        // empty string.
        Listen(A, (_, _) => GameEventDispatcher.removeListener(Tag, A), (_, _) => Listen(A));

        Assert.Equal(["A", "A"], [Raise(), Raise()]);
    }

    [Fact]
    public void AFailingListenerStopsNobody()
    {
        Listen((_, _) => throw new InvalidOperationException("clumsy"), A, B);

        Assert.Equal("AB", Raise());
        GameEventDispatcher.removeListener(Tag, A);
        Assert.Equal("B", Raise());
        ExpectError("clumsy");
    }

    private static void Listen(params OnGameEvent[] listeners) =>
        Array.ForEach(listeners, listener => GameEventDispatcher.addListener(Tag, listener));

    private string Raise()
    {
        calls = "";
        GameEventDispatcher.dispatcherEvent(null, new GameEvent(Tag));
        return calls;
    }

    private void A(object? sender, GameEvent evt) => calls += "A";

    private void B(object? sender, GameEvent evt) => calls += "B";
}
