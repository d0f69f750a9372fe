namespace Tumbleway.Engine;

/// <summary>A component of the interface; it works within the box of its object.</summary>
public abstract class Element : Component
{
    public LayoutRect Layout => field ??= Owner.Layout();
}
