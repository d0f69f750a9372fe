namespace Tumbleway.Engine;

/// <summary>Keeps a public field or auto-property out of templates and copies.</summary>
[AttributeUsage(AttributeTargets.Property | AttributeTargets.Field)]
public sealed class NotAuthoredAttribute : Attribute;
