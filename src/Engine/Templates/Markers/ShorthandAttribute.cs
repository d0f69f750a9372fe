namespace Tumbleway.Engine;

/// <summary>Lets templates fill a property that only sets other members, so that copies need not take it over.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class ShorthandAttribute : AuthoredAttribute;
