namespace Tumbleway.Engine;

/// <summary>Nothing of its object, or under it, is drawn or pressed outside its box.</summary>
public sealed class Mask : Element;
