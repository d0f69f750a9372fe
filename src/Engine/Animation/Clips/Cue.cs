using System.Xml.Linq;

namespace Tumbleway.Engine;

/// <summary>An operation that is called when a clip or state passes a share of its length.</summary>
internal sealed record Cue(float Share, Signal Call)
{
    public static Cue[] ReadAll(XElement parent) =>
        [.. parent.Elements("Cue").Select(cue => new Cue(cue.Required<float>("at"), cue.Required<Signal>("call")))];

    /// <summary>Calls the cues passed between two shares, forwards or backwards; whole numbers in the shares count loops.</summary>
    public static void RaisePassed(Cue[] cues, float from, float to, bool loops, SceneObject sender)
    {
        foreach (var cue in cues)
        {
            var at = !loops ? cue.Share : cue.Share + (to > from ? MathF.Ceiling(from - cue.Share) : MathF.Floor(from - cue.Share));
            if ((from <= at && at < to) || (to < at && at <= from))
            {
                cue.Call.Raise(sender);
            }
        }
    }
}
