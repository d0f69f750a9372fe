namespace Tumbleway.Engine;

/// <summary>Marks a small record class that templates write out in place, and of which each copy gets its own.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class InlineAttribute : Attribute;
