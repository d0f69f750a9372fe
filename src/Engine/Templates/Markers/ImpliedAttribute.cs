namespace Tumbleway.Engine;

/// <summary>Marks a component whose members may stand right on an object's element, which then adds the component.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class ImpliedAttribute : Attribute;
