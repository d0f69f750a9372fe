namespace Tumbleway.Game;

/// <summary>
/// Looks along the road through the hero's camera, and tells what was in clear sight for too short a time before the hero reached it.
/// Only what stands alone counts: the second wagon of a train may hide behind the first. Who flies, or rams things with a mech, needn't see
/// them.
/// </summary>
public sealed class SightWatch
{
    /// <summary>Seconds that a child of six needs to see what comes, and to do something about it.</summary>
    public const float LeastSeconds = 1.8f;

    private const float Interval = 0.1f;

    /// <summary>The hero's height: what is lower hides nothing that stands behind it.</summary>
    private const float Tall = 1.6f;

    private const float Beside = 8;

    /// <summary>Metres between two looks.</summary>
    private const float Spare = 4;

    /// <summary>Nearer than this the hero was when a thing went by.</summary>
    private const float Passing = 4;

    /// <summary>What is nearer to the eye than the hero is in nobody's way: it dissolves.</summary>
    private const float BehindHero = 1;

    private readonly RoadView road = new(range: 100);
    private readonly Dictionary<Shape, Approach> approaches = [];
    private readonly List<MeshRenderer> screens = [];
    private readonly List<Glimpse> tooShort = [];
    private float next;

    /// <summary>A thing that was seen too late.</summary>
    public readonly record struct Glimpse(string Thing, float Seconds, string Behind)
    {
        public override string ToString() => $"{Seconds:0.0} s: {Thing}{(Behind == "" ? "" : $" behind {Behind}")}";
    }

    public IReadOnlyList<Glimpse> TooShort => tooShort;

    /// <summary>How many things the hero has passed.</summary>
    public int Passed { get; private set; }

    /// <summary>Called once a step.</summary>
    public void Step()
    {
        if (Clock.Time < next || CameraFollow.Instance is not { cam: var eye } || PlayerControl.Instance is not { } hero)
        {
            return;
        }
        next = Clock.Time + Interval;
        if (!Master.IsGameRun || !eye.IsOn || hero.character is { isFly: true } or { isFlyReward: true } or { isChangeToMecha: true }
            || hero.isInRoof || hero.curFlyingObject is not null)
        {
            approaches.Clear();
            return;
        }

        road.Look(hero);
        screens.Clear();
        var sight = LeastSeconds * hero.GetCurrentSpeed();
        foreach (var thing in road.Things.Where(static thing => thing.Sight is Sight.Jump or Sight.Roll or Sight.Block && thing.Near > 0))
        {
            // What comes in reach of the eye too late, as the hero lands from a flight or a roof, has been in sight from there.
            if (!approaches.TryGetValue(thing.Shape, out var approach))
            {
                approaches[thing.Shape] = approach = new(Describe(hero, thing), isFromAfar: thing.Near > sight + Spare);
            }
            if (thing.Near < sight)
            {
                approach.IsAlone ??= IsAlone(thing);
            }
            if (FindScreen(eye.Owner.Position, hero.Owner.Position, thing.Shape) is { } screen)
            {
                approach.Behind = NameOf(screen.Owner);
            }
            else
            {
                approach.Seconds += Interval;
            }
            approach.Near = thing.Near;
        }

        foreach (var (shape, approach) in approaches.Where(entry => !road.Things.Exists(thing => thing.Shape == entry.Key && thing.Near > 0)).ToList())
        {
            approaches.Remove(shape);
            if (approach is { Near: < Passing, IsFromAfar: true, IsAlone: true })
            {
                Passed++;
                if (approach.Seconds < LeastSeconds)
                {
                    tooShort.Add(new(approach.Name, approach.Seconds, approach.Behind));
                }
            }
        }
    }

    /// <summary>Nothing tall stands beside it, or in its lane before it.</summary>
    private bool IsAlone(Seen thing) => !road.Things.Exists(other => other.Shape.Owner.Parent != thing.Shape.Owner.Parent
        && other.Sight is Sight.Block or Sight.Wall or Sight.Ramp && other.Shape.Bounds.Size.Y > Tall
        && other.Near < thing.Near && other.Far > 0
        && (other.Near > thing.Near - Beside || MathF.Abs(other.Side - thing.Side) < other.HalfWidth + thing.HalfWidth));

    /// <summary>What it is and where it stands.</summary>
    public static string Describe(PlayerControl hero, Seen thing) => $"{PlaceOf(hero, thing.Near)} {NameOf(thing.Shape.Owner)}";

    /// <summary>The obstacle, toy or building that a part belongs to: what hangs on a plan.</summary>
    private static string NameOf(SceneObject part)
    {
        var whole = part;
        while (whole.Parent is { } parent && parent.Get<ObstacleGroup>() is null
            && parent.Get<BuildGroup>() is null && parent.Get<Ground>() is null)
        {
            whole = parent;
        }
        return whole.TemplateName;
    }

    /// <summary>The piece, its obstacle plan and the metres along it.</summary>
    public static string PlaceOf(PlayerControl hero, float ahead)
    {
        if (hero.playerTrackInfo is not { curGround: { } piece } place)
        {
            return "";
        }
        var beyond = ahead - place.GetLastDistance();
        return beyond > 0 && piece.nextGround is { } next ? $"{next.mapID}_{next.obstacleID}:{beyond:0}"
            : $"{piece.mapID}_{piece.obstacleID}:{place.GetPreDistance() + ahead:0}";
    }

    /// <returns>What hides its upper half, or most of it; null if it is in clear sight.</returns>
    private MeshRenderer? FindScreen(Vector3 eye, Vector3 hero, Shape shape)
    {
        if (screens.Count == 0)
        {
            screens.AddRange(World.All<MeshRenderer>().Where(static part =>
                part is { IsLive: true, IsFarVersion: false, Mesh: not null, Material.IsSeeThrough: false } and not SkinnedMeshRenderer));
        }
        var (bounds, side) = (shape.Bounds, shape.Owner.Right * shape.Bounds.HalfSize.X / 2);
        var middle = bounds.Centre + Vector3.UnitY * bounds.HalfSize.Y / 2;
        return ScreenOf(middle) ?? (ScreenOf(middle + side) is { } one && ScreenOf(middle - side) is not null ? one : null);

        MeshRenderer? ScreenOf(Vector3 place)
        {
            var way = place - eye;
            var from = eye + way * MathF.Min(1, (Vector3.Distance(eye, hero) + BehindHero) / way.Length());
            var own = shape.Owner.GetInParents<ObstacleComponent>()?.Owner ?? shape.Owner;
            return screens.Find(part => !part.Owner.IsWithin(own) && Hides(part, from, place));
        }
    }

    private static bool Hides(MeshRenderer part, Vector3 from, Vector3 to)
    {
        var line = Bounds.Of([from, to]);
        if (!part.Bounds.Overlaps(line) || !Matrix4x4.Invert(part.Owner.ToWorld, out var toOwn))
        {
            return false;
        }
        var (start, way) = (Vector3.Transform(from, toOwn), Vector3.Transform(to, toOwn) - Vector3.Transform(from, toOwn));
        var corners = part.Mesh!.Positions;
        var triangles = part.Mesh.Triangles;
        for (var i = 0; i + 2 < triangles.Length; i += 3)
        {
            if (Crosses(start, way, corners[triangles[i]], corners[triangles[i + 1]], corners[triangles[i + 2]]))
            {
                return true;
            }
        }
        return false;
    }

    private static bool Crosses(Vector3 start, Vector3 way, Vector3 a, Vector3 b, Vector3 c)
    {
        var (ab, ac) = (b - a, c - a);
        var across = Vector3.Cross(way, ac);
        var volume = Vector3.Dot(ab, across);
        if (MathF.Abs(volume) < 1e-9f)
        {
            return false;
        }
        var offset = start - a;
        var u = Vector3.Dot(offset, across) / volume;
        var turned = Vector3.Cross(offset, ab);
        var v = Vector3.Dot(way, turned) / volume;
        return u >= 0 && v >= 0 && u + v <= 1 && Vector3.Dot(ac, turned) / volume is > 0 and < 0.98f;
    }

    private sealed class Approach(string name, bool isFromAfar)
    {
        public bool IsFromAfar => isFromAfar;
        public string Name => name;
        public bool? IsAlone { get; set; }
        public float Seconds { get; set; }
        public float Near { get; set; }

        /// <summary>What hid it last.</summary>
        public string Behind { get; set; } = "";
    }
}
