namespace Tumbleway.Game;

public enum playerStates { Player_01, Player_02, Player_03 }

/// <summary>A clip of a simple creature, and what follows when it ends.</summary>
[Inline]
public sealed class AnimClip
{
    /// <summary>For the designer.</summary>
    public string Name = "";

    public string clip = "";
    public float speed = 1;
    public WrapMode wrapMode = WrapMode.Hold;

    /// <summary>Back to the first idle clip.</summary>
    public bool ifNor;

    /// <summary>The whole thing goes.</summary>
    public bool ifDestroy;

    [NotAuthored] public float norTime;
}
