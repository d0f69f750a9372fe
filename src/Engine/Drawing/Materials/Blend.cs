namespace Tumbleway.Engine;

/// <summary>How a surface joins what is behind it.</summary>
public enum Blend
{
    /// <summary>Hides it, unless "_Alpha" or the alpha of "_Color" is below 1.</summary>
    Solid,
    Alpha,

    /// <summary>As Alpha, but no shine or smoke behind it shows through, not even where it is clear.</summary>
    Curtain,
    Add,
}
