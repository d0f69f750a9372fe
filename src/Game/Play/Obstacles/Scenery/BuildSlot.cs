namespace Tumbleway.Game;

/// <summary>
/// A place for scenery in a plan, and what has become of it. The roads of a run have a hundred thousand of them, so it is small:
/// what stands still and upright shares one record with all others of its name.
/// </summary>
public struct BuildSlot
{
    private static readonly Dictionary<string, BuildInfo> plain = [];

    public bool isSpawned;
    public bool isHide;
    private readonly float turn; // in degrees, about the vertical
    private readonly float size;

    public BuildSlot(SceneryRecord record)
    {
        (Kind, localPosition, turn, size) = (record, record.localPosition, record.localRotation.Y, 1);
        if (record is BuildInfo { IsStill: true, buildName: { } name, localRotation: { X: 0, Z: 0 }, localScale: var scale }
            && scale == new Vector3(scale.X))
        {
            (Kind, size) = (plain.TryGetValue(name, out var known) ? known : plain[name] = Plain(name), scale.X);
        }
    }

    /// <summary>What stands there; its own pose doesn't count.</summary>
    public SceneryRecord Kind { get; }

    public Vector3 localPosition { get; }

    public readonly Vector3 localRotation => Kind.localRotation with { Y = turn };

    public readonly Vector3 localScale => Kind.localScale * size;

    /// <summary>A record of its own again, for tools.</summary>
    public readonly SceneryRecord ToRecord()
    {
        if (Kind is not BuildInfo { IsStill: true, buildName: { } name })
        {
            return Kind;
        }

        var record = Plain(name);
        (record.localPosition, record.localRotation, record.localScale) = (localPosition, localRotation, localScale);
        return record;
    }

    private static BuildInfo Plain(string name) => new() { buildName = name, localScale = Vector3.One };
}
