namespace Tumbleway.Engine;

/// <summary>A named motion of some nodes.</summary>
public sealed class Clip
{
    internal Clip(string name, float length, WrapMode wrap, Track[] tracks, Cue[] cues) =>
        (Name, Length, Wrap, Tracks, Cues) = (name, MathF.Max(length, Clock.StepLength), wrap, tracks, cues);

    public string Name { get; }

    /// <summary>Seconds.</summary>
    public float Length { get; }

    public WrapMode Wrap { get; }

    internal Track[] Tracks { get; }
    internal Cue[] Cues { get; }

    /// <summary>The moment in the clip that is shown after it has played for that long.</summary>
    internal float MomentAt(float time, WrapMode wrap) => wrap switch
    {
        WrapMode.Loop => Maths.Repeat(time, Length),
        WrapMode.PingPong => Maths.PingPong(time, Length),
        _ => Math.Clamp(time, 0, Length),
    };
}
