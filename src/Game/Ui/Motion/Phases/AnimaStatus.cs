namespace Tumbleway.Game;

public enum AnimaStatus
{
    /// <summary>At rest, shown.</summary>
    SHOW,

    /// <summary>Coming in.</summary>
    INTRO,

    /// <summary>At rest, gone.</summary>
    HIDE,

    /// <summary>Going out.</summary>
    OUTRO,
}

public enum AnimaType
{
    ALPHA,
    SCALE,
    POSITION,
    SLIDEBOUNCE,
    SCALEBOUND,
}

/// <summary>How a slide gains speed. Only <see cref="LINE"/> moves anything.</summary>
public enum CURVE
{
    LINE,
    LN,
    CONIC,
    COS,
}
