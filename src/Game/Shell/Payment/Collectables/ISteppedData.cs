namespace Tumbleway.Game;

/// <summary>A collectable of which a level can take several purchases.</summary>
public interface ISteppedData
{
    /// <summary>The purchases made at the present level, and those that lead to the next.</summary>
    (int Made, int Needed) Steps { get; }
}
