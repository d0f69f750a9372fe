using SharpGLTF.Schema2;
using SharpGLTF.Validation;

namespace Tumbleway.Engine;

/// <summary>Reads the clips of a model file, mirrored into the left-handed world like its nodes.</summary>
internal static class ModelClips
{
    public static Clip[] Read(byte[] bytes) =>
    [
        .. ModelRoot.ParseGLB(bytes, new ReadSettings { Validation = ValidationMode.Skip }).LogicalAnimations.Select(animation =>
            new Clip(animation.Name, animation.Duration, WrapMode.Once, TracksOf(animation), [])),
    ];

    private static Track[] TracksOf(Animation animation) => [.. animation.Channels.Select(TrackOf).OfType<Track>()];

    private static Track? TrackOf(AnimationChannel channel) => channel.TargetNodePath switch
    {
        PropertyPath.translation =>
            TrackOf(channel, Channel.Position, channel.GetTranslationSampler(), value => FileAxes.ToWorld(value).AsVector4()),
        PropertyPath.rotation =>
            TrackOf(channel, Channel.Rotation, channel.GetRotationSampler(), value => FileAxes.ToWorld(value).AsVector4()),
        PropertyPath.scale => TrackOf(channel, Channel.Scale, channel.GetScaleSampler(), value => value.AsVector4()),
        _ => null,
    };

    private static Track? TrackOf<T>(AnimationChannel channel, Channel kind, IAnimationSampler<T> sampler, Func<T, Vector4> convert)
    {
        var keys = sampler.GetLinearKeys().ToArray();
        var times = Array.ConvertAll(keys, key => key.Key);
        return keys.Length == 0
            ? null
            : new Track(channel.TargetNode.Name, kind, times, Array.ConvertAll(keys, key => convert(key.Value)));
    }
}
