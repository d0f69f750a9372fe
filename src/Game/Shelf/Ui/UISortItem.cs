namespace Tumbleway.Game;

/// <summary>Has the <see cref="AutoSort"/> of its parent close the row whenever it is shown or hidden.</summary>
public sealed class UISortItem : Component
{
    private AutoSort? sort;

    protected override void Created() => sort = Owner.Parent?.Get<AutoSort>();

    protected override void Activated() => sort?.Sort();

    protected override void Deactivated() => sort?.Sort();
}
