namespace Tumbleway.Engine;

/// <summary>A component that takes the pointer in its object's box, and from the objects under it.</summary>
public interface IPointerHandler;
