namespace Tumbleway.Game;

/// <summary>What one more hit makes of the captain and his boat, so that each stretch of the fight looks different.</summary>
[Inline]
public sealed class ClatterTrouble
{
    public SceneObject? loses;

    /// <summary>What shows from now on: smoke, lights.</summary>
    public SceneObject[] wears = [];

    public Colour heat = Colour.White;

    /// <summary>How he rides on: clips that follow each other, the last of which goes on.</summary>
    public string[] rides = [];
}
