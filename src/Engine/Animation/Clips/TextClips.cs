using System.Xml.Linq;

namespace Tumbleway.Engine;

/// <summary>Reads clips that were written by hand, and turns their smooth keys into one key a step.</summary>
internal static class TextClips
{
    private const float LongestClip = 120;

    public static Clip[] Read(XElement root) => [.. root.Elements("Clip").Select(ReadClip)];

    private static Clip ReadClip(XElement clip)
    {
        Track[] tracks = [.. clip.Elements().Where(element => element.Name != "Cue").Select(ReadTrack)];
        var length = clip.Optional("length", tracks.Select(track => track.Times[^1]).DefaultIfEmpty().Max());
        return new Clip(clip.Required<string>("name"), length, clip.Optional("wrap", WrapMode.Once), tracks, Cue.ReadAll(clip));
    }

    private static Track ReadTrack(XElement track)
    {
        var channel = track.Name.LocalName switch
        {
            "Move" => Channel.Position,
            "Turn" => Channel.Rotation,
            "Scale" => Channel.Scale,
            var other => throw track.Mistake($"a clip holds Move, Turn, Scale and Cue, not {other}"),
        };
        var keys = ReadKeys(track);
        var isLinear = track.Optional("linear", false);
        Curve Along(int axis) => Curve.Through([.. keys.Select(key => new Vector2(key.Time, key.Value[axis]))], isLinear);
        Curve[] axes = [Along(0), Along(1), Along(2)];

        var steps = Math.Max(1, (int)MathF.Ceiling(axes[0].EndTime * Clock.StepsPerSecond));
        float[] times = [.. Enumerable.Range(0, steps + 1).Select(step => axes[0].EndTime * step / steps)];
        var values = times
            .Select(time => new Vector3(axes[0].Evaluate(time), axes[1].Evaluate(time), axes[2].Evaluate(time)))
            .Select(value => channel == Channel.Rotation ? Rotations.FromEuler(value).AsVector4() : value.AsVector4());
        return new Track(track.Optional("node", ""), channel, times, [.. values]);
    }

    private static (float Time, Vector3 Value)[] ReadKeys(XElement track) =>
    [
        .. track.Required<string>("keys").Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Select(key => key.Split(':') is [var time, var value]
                && TextValues.Parse<float>(time) is >= 0 and <= LongestClip and var seconds
                ? (seconds, TextValues.Parse<Vector3>(value))
                : throw track.Mistake($"'{key}' is not \"seconds: x y z\" within {LongestClip} s")),
    ];
}
