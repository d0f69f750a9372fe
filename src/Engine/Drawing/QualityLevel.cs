namespace Tumbleway.Engine;

/// <summary>How much effort goes into the picture. It never changes how the game plays.</summary>
public enum QualityLevel
{
    /// <summary>For machines that draw without a graphics card.</summary>
    Low,
    Medium,
    High,
}
