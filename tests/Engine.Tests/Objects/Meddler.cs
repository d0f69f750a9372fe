namespace Tumbleway.Engine.Tests;

/// <summary>Does whatever a test asks for in the middle of a hook or message.</summary>
public sealed class Meddler : Component, IClickHandler
{
    public Action? WhenCreated { get; set; }
    public Action? WhenActivated { get; set; }
    public Action? WhenDeactivated { get; set; }
    public Action? WhenDestroyed { get; set; }
    public Action? WhenTold { get; set; }

    void IClickHandler.PointerClicked(PointerEvent pointer) => WhenTold?.Invoke();

    protected override void Created() => WhenCreated?.Invoke();

    protected override void Activated() => WhenActivated?.Invoke();

    protected override void Deactivated() => WhenDeactivated?.Invoke();

    protected override void Destroyed() => WhenDestroyed?.Invoke();

    protected internal override void ContactBegan(Shape other) => WhenTold?.Invoke();

    protected internal override void TouchedSolid(Hit hit) => WhenTold?.Invoke();

    private void Ping() => WhenTold?.Invoke();
}
