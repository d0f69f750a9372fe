namespace Tumbleway.Engine;

/// <summary>What a curve or clip does past its end. Road files store these numbers.</summary>
public enum WrapMode
{
    /// <summary>A clip does what it was made for; a curve holds its end.</summary>
    Default = 0,
    Once = 1,
    Loop = 2,
    PingPong = 4,

    /// <summary>Goes on playing, on the last frame.</summary>
    Hold = 8,
}
