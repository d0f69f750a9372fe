namespace Tumbleway.Engine;

/// <summary>Lets templates fill, and copies take over, a property with a body. Public fields and auto-properties need no mark.</summary>
[AttributeUsage(AttributeTargets.Property)]
public class AuthoredAttribute : Attribute;

/// <summary>Lets templates fill a property that only sets other members, so that copies need not take it over.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ShorthandAttribute : AuthoredAttribute;

/// <summary>Keeps a public field or auto-property out of templates and copies.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class NotAuthoredAttribute : Attribute;

/// <summary>Marks a small record class that templates write out in place, and of which each copy gets its own.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class InlineAttribute : Attribute;

/// <summary>Marks a component whose members may stand right on an object's element, which then adds the component.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ImpliedAttribute : Attribute;

/// <summary>A component that brings child objects of its own, such as the nodes of a model.</summary>
public interface IBuildsChildren
{
    /// <summary>Called once while a template is read, when the component's values are filled. Copies take the children over.</summary>
    void BuildChildren();
}
