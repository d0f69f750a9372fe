namespace Tumbleway.Engine;

/// <summary>A component that tweens can fade.</summary>
public interface IFading
{
    /// <summary>From 0, unseen, to 1.</summary>
    float Opacity { get; set; }
}
