using System.Globalization;
using System.Xml.Linq;
using Tumbleway.RoadPlans;

namespace Tumbleway.Bench;

/// <summary>Knows which kinds of house, tree or tower fill the picture at any place of the road.</summary>
internal sealed class Surroundings(Kit kit)
{
    /// <summary>What takes so much of all that rises beside the road is what one remembers of the picture.</summary>
    private const float LargeShare = 0.2f;

    /// <summary>One looks through gates, and past hills and clouds.</summary>
    private const string Gate = "spans the road";
    private const string SoftGround = "soft";

    /// <summary>Lamps, folk and stalls don't make a street.</summary>
    private const float LeastHeight = 8;
    private const float Nearest = 4;
    private const float Farthest = 90;

    /// <summary>The camera runs so far behind the hero, and sees so much to each side of a metre ahead in an upright window.</summary>
    private const float CameraBehind = 8.8f;
    private const float SeenAside = 0.35f;

    private readonly Dictionary<string, (string Kind, Vector2 Size)> models = ReadCatalogue();
    private readonly Dictionary<string, string> shown = [];
    private readonly Dictionary<int, SegmentSequence> segments = [];

    public List<string> KindsBefore(PlayerControl hero, Ground piece)
    {
        if (!segments.TryGetValue(piece.mapID, out var segment))
        {
            var path = $"Segments/{Ground.NameOf(piece.sceneID, piece.mapID)}";
            segments[piece.mapID] = segment = (SegmentSequence)SegmentFile.Read("", Content.ReadBytes(path, SegmentFile.Extension)!)!;
        }
        if (segment.builds?.ElementAtOrDefault(Math.Max(1, piece.buildID) - 1) is not { } scenery)
        {
            return [];
        }
        var place = piece.Owner.PointToLocal(hero.Owner.Position);
        var areas = (scenery.buildList ?? []).Select(build => (ModelOf(build).Kind, Area: AreaOf(build, place)))
            .Where(static sight => sight.Area > 0).GroupBy(static sight => sight.Kind, static sight => sight.Area)
            .Select(static kind => (kind.Key, Area: kind.Sum())).ToList();
        var all = areas.Sum(static kind => kind.Area);
        return [.. areas.Where(kind => kind.Area > all * LargeShare).Select(static kind => kind.Key)];
    }

    /// <summary>How much of the picture a thing takes.</summary>
    private float AreaOf(BuildInfoData build, Vector3 place)
    {
        var away = build.localPosition - place;
        var model = ModelOf(build);
        if (model.Kind is null || model.Kind.StartsWith(Gate)
            || kit.Grounds.GetValueOrDefault(build.buildName!) == SoftGround || away.Z is < Nearest or > Farthest)
        {
            return 0;
        }
        var size = model.Size * build.localScale.Y;
        var distance = away.Z + CameraBehind;
        var isSeen = size.Y >= LeastHeight && MathF.Abs(away.X) < (SeenAside * distance) + (size.X / 2);
        return isSeen ? size.X * size.Y / (distance * distance) : 0;
    }

    /// <summary>What a template shows, be it on the ground or on a pier.</summary>
    private (string Kind, Vector2 Size) ModelOf(BuildInfoData build)
    {
        var name = build.buildName!;
        if (!shown.TryGetValue(name, out var model))
        {
            var template = XElement.Load(Path.Combine(Content.Folder, "Build", $"{name}.xml"));
            shown[name] = model = (template.Attribute("scenery") ?? template.Attribute("model"))?.Value ?? name;
        }
        return models.GetValueOrDefault(model);
    }

    /// <summary>Models of one kind share their description.</summary>
    private static Dictionary<string, (string Kind, Vector2 Size)> ReadCatalogue() =>
        File.ReadLines(Path.Combine(Content.Folder, "..", "art", "models", "CATALOGUE.md"))
            .Where(static line => line.StartsWith("| `Scenery/")).Select(static line => line.Split('|', StringSplitOptions.TrimEntries)).ToDictionary(
                static cells => cells[1].Trim('`').Split('/')[^1],
                static cells => (cells[7], Size(cells[2])));

    private static Vector2 Size(string text)
    {
        var sides = text.Split(" x ").Select(static side => float.Parse(side, CultureInfo.InvariantCulture)).ToArray();
        return new(sides[0], sides[1]);
    }
}
