namespace Tumbleway.Engine;

/// <summary>
/// Lets templates fill, and copies take over, a property with a body. Public fields and auto-properties need no mark.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public class AuthoredAttribute : Attribute;
