namespace Tumbleway.Engine;

/// <summary>A component that changes how its object, and all under it, is drawn.</summary>
public interface IFlourish
{
    Flourish Flourish { get; }
}
