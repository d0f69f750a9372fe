namespace Tumbleway.Engine;

/// <summary>Nothing of its object, or under it, is drawn or pressed outside its box.</summary>
public sealed class Mask : Element
{
    /// <summary>For light on a card: once a <see cref="Fold"/> has opened that, the light reaches to its frame.</summary>
    public bool Opens { get; set; }
}
