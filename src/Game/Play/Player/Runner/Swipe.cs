namespace Tumbleway.Game;

/// <summary>One drag of the pointer, in screen units and seconds of game time.</summary>
public record struct Swipe(Vector2 start, Vector2 end, float startTime = 0, float endTime = 0);

/// <summary>When a drag becomes a swipe.</summary>
[Inline]
public sealed class SwipeInfo
{
    /// <summary>Metres, measured two metres in front of the chase camera.</summary>
    public float distanceMin = 0.1f;
}
