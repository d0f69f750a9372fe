namespace Tumbleway.Engine;

public static class LayoutAccess
{
    /// <summary>The object's box. An object without one gets one as large as its parent's.</summary>
    public static LayoutRect Layout(this SceneObject item) => item.GetOrAdd<LayoutRect>();
}
