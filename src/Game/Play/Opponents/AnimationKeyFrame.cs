namespace Tumbleway.Game;

/// <summary>The moment of a clip at which something happens, as a frame of so many.</summary>
[Inline]
public sealed class AnimationKeyFrame
{
    public int keyFrame;
    public int totalFrame;

    /// <returns>Seconds from the start of a clip of that length.</returns>
    public float GetKeyFrameTime(float clipLength) => totalFrame == 0 ? 0 : keyFrame * clipLength / totalFrame;
}
