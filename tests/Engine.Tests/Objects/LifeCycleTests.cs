namespace Tumbleway.Engine.Tests;

public class LifeCycleTests : EngineTest
{
    [Fact]
    public void HooksWaitForTheFirstActivationAndRunInsideIt()
    {
        var parent = new SceneObject { Active = false };
        var diary = new SceneObject("Child", parent).Add<Diary>();
        Step();
        Assert.Equal("", diary.Read());

        parent.Active = true;
        Assert.Equal("created activated", diary.Read());
        Step(2);
        diary.IsOn = false;
        diary.IsOn = true;
        Step();
        Assert.Equal("started deactivated activated", diary.Read());
    }

    [Fact]
    public void DestructionWaitsForTheEndOfTheStepAndShowsThroughKeptReferences()
    {
        var parent = new SceneObject();
        var diary = new SceneObject("Child", parent).Add<Diary>();
        parent.Destroy(delay: 0.5f);
        Step(29);
        Assert.True(diary.Exists);

        diary.Read();
        Step();
        Assert.Equal("deactivated destroyed", diary.Read());
        Assert.Null(diary.OrNull());
        Assert.Null(diary.Owner.OrNull());
        Assert.Empty(World.Roots);
    }

    [Fact]
    public void PassesKeepTheirOrderAndAFailureStopsNobodyElse()
    {
        var order = new List<string>();
        var holder = new SceneObject("Holder");
        holder.Add<Follower>(follower => follower.OnLate = () => order.Add("camera"));
        holder.Add<Stepper>(stepper => stepper.OnStep = () => throw new InvalidOperationException("broken"));
        holder.Add<Stepper>(stepper => (stepper.OnStep, stepper.OnLate) = (() => order.Add("step"), () => order.Add("runner")));
        Step();

        Assert.Equal(["step", "runner", "camera"], order);
        ExpectError("Stepper on 'Holder' failed");
    }

    [Fact]
    public void WorldPoseFollowsTheParentAndSurvivesAChangeOfParent()
    {
        var parent = new SceneObject { Position = new(10, 0, 0), Euler = new(0, 90, 0), LocalScale = new(2) };
        var child = new SceneObject("Child", parent) { LocalPosition = Vector3.UnitZ };
        AssertNear(new Vector3(12, 0, 0), child.Position);
        AssertNear(Vector3.UnitX, child.Forward);

        parent.Position = Vector3.Zero;
        child.SetParent(null);
        AssertNear(new Vector3(2, 0, 0), child.Position);
        AssertNear(new Vector3(2), child.LocalScale);
    }

    [Theory]
    [InlineData(10, 20, 30)]
    [InlineData(350, 181, 5)]
    [InlineData(90, 40, 0)]
    public void EulerAnglesAreReadBackAsTheyWereSet(float x, float y, float z) =>
        AssertNear(new Vector3(x, y, z), Rotations.ToEuler(Rotations.FromEuler(x, y, z)), 0.05f);

    [Fact]
    public void MessagesPickTheOperationByArgumentAndNeedNoReceiver()
    {
        var diary = new SceneObject().Add<Diary>();
        var child = new SceneObject("Child", diary.Owner);
        diary.Read();

        child.SendUpwards("Note", "hello");
        diary.Owner.Send("Note", 3);
        diary.Owner.Send("Ping", "ignored");
        Assert.False(diary.Owner.Send("ping"));
        Assert.Equal("hello number:3 ping", diary.Read());
    }

    private class Stepper : Component
    {
        public Action? OnStep, OnLate;

        protected internal override void Step() => OnStep?.Invoke();

        protected internal override void LateStep() => OnLate?.Invoke();
    }

    private sealed class Follower : Stepper
    {
        protected internal override int StepOrder => 1;
    }
}
