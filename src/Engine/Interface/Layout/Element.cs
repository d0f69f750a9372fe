namespace Tumbleway.Engine;

/// <summary>A component of the interface; it works within the box of its object.</summary>
public abstract class Element : Component
{
    public LayoutRect Layout => field ??= Owner.Layout();
}

public static class LayoutAccess
{
    /// <summary>The object's box. An object without one gets one as large as its parent's.</summary>
    public static LayoutRect Layout(this SceneObject item) => item.GetOrAdd<LayoutRect>();
}
