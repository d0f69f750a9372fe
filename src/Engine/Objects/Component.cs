namespace Tumbleway.Engine;

/// <summary>A piece of behaviour on a scene object. A hook that fails is logged and stops nobody else.</summary>
public abstract class Component
{
    private bool isOn = true;
    private bool isBeingCreated;
    private bool isBeingRemoved;

    public SceneObject Owner { get; internal set; } = null!;

    /// <summary>False once the component is removed or its object destroyed.</summary>
    public bool Exists { get; private set; } = true;

    /// <summary>The component's own switch. Switching it off stops its steps, but not its routines.</summary>
    [Authored]
    public bool IsOn
    {
        get => isOn;
        set
        {
            isOn = value;
            if (IsCreated)
            {
                RefreshState();
            }
        }
    }

    /// <summary>Switched on, on an object that is active in the world.</summary>
    public bool IsLive { get; private set; }

    internal bool IsCreated { get; private set; }
    internal bool HasStarted { get; set; }

    /// <summary>The routines and delayed calls that are under way; null until there was one.</summary>
    internal List<Routine>? OwnRoutines { get; set; }

    /// <summary>Lower numbers step first, in both passes. Must not change.</summary>
    protected internal virtual int StepOrder => 0;

    /// <summary>Takes the component off its object at the end of the step.</summary>
    public void RemoveLater() => Destruction.Schedule(this, 0);

    public void RemoveNow()
    {
        if (!isBeingRemoved)
        {
            isBeingRemoved = true;
            RefreshState();
            if (IsCreated)
            {
                Call(static component => component.Destroyed());
            }
            Scheduler.StopAll(this, callsToo: true);
            Exists = false;
        }
        Owner.Detach(this);
    }

    /// <summary>Once, when the object is first active in the world.</summary>
    protected virtual void Created() { }

    /// <summary>Each time the component becomes live.</summary>
    protected virtual void Activated() { }

    /// <summary>Once, before the first <see cref="Step"/> and after all creations of the scene.</summary>
    protected internal virtual void Started() { }

    protected internal virtual void Step() { }

    protected internal virtual void LateStep() { }

    protected virtual void Deactivated() { }

    /// <summary>Only for components that were created.</summary>
    protected virtual void Destroyed() { }

    /// <summary>
    /// A shape of this object met another; see <see cref="Shape.Senses"/>. Also reaches components that are switched off.
    /// </summary>
    protected internal virtual void ContactBegan(Shape other) { }

    protected internal virtual void ContactStayed(Shape other) { }

    /// <summary>Not called when one of the shapes was switched off.</summary>
    protected internal virtual void ContactEnded(Shape other) { }

    /// <summary>This object's <see cref="CapsuleMover"/> ran into, or stands on, something solid.</summary>
    protected internal virtual void TouchedSolid(Hit hit) { }

    protected internal virtual void BecameVisible() { }

    protected internal virtual void BecameHidden() { }

    /// <summary>The window lost the focus or was minimised.</summary>
    protected internal virtual void Paused() { }

    protected internal virtual void Resumed() { }

    internal void RefreshState()
    {
        if (isBeingCreated)
        {
            return;
        }
        if (!IsCreated && Owner.IsActiveInWorld && !isBeingRemoved)
        {
            (IsCreated, isBeingCreated) = (true, true);
            Call(static component => component.Created());
            isBeingCreated = false;
        }
        if (!Owner.IsActiveInWorld)
        {
            Scheduler.StopAll(this, callsToo: false);
        }

        var shouldBeLive = isOn && Owner.IsActiveInWorld && !isBeingRemoved;
        if (shouldBeLive == IsLive)
        {
            return;
        }
        IsLive = shouldBeLive;
        if (IsLive)
        {
            Passes.Join(this);
            Call(static component => component.Activated());
        }
        else
        {
            Passes.Leave(this);
            Call(static component => component.Deactivated());
        }
    }

    internal void Call(Action<Component> hook) => Call(static (component, call) => call(component), hook);

    internal void Call<T>(Action<Component, T> hook, T argument)
    {
        try
        {
            hook(this, argument);
        }
        catch (Exception failure)
        {
            ReportFailure(failure);
        }
    }

    internal void ReportFailure(Exception failure) => Log.Error($"{GetType().Name} on '{Owner.Path}' failed: {failure}");
}
