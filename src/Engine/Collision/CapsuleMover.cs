using System.Runtime.InteropServices;

namespace Tumbleway.Engine;

/// <summary>
/// An upright capsule that is moved through the world: it slides along walls, walks up slopes and steps, and senses.
/// </summary>
public sealed class CapsuleMover : CapsuleShape
{
    private const int MostSlides = 5;
    private const float Negligible = 1e-4f;

    private readonly List<Part> nearby = new(capacity: 256);
    private readonly List<Hit> touched = [];
    private Convex body;

    public CapsuleMover() => Senses = true;

    /// <summary>The distance kept from everything solid.</summary>
    public float Skin { get; set; } = 0.04f;

    /// <summary>Degrees; what is steeper is a wall.</summary>
    public float SlopeLimit { get; set; } = 55;

    public float StepHeight { get; set; } = 0.4f;

    /// <summary>How far the ground may drop away in one move before a mover that holds on to it is airborne.</summary>
    public float HoldDistance { get; set; } = 0.6f;

    public LayerMask Solids { get; set; } = LayerMask.All;

    /// <summary>Of the last move.</summary>
    public Blocked Blocked { get; private set; }

    public bool IsGrounded => (Blocked & Blocked.Below) != 0;

    /// <summary>What the mover stands on, while it is grounded.</summary>
    public Hit Ground { get; private set; }

    private protected override Vector3 Axis => Vector3.UnitY;

    /// <summary>Moves as far as the world allows, and tells the own object's components which solids were touched.</summary>
    /// <param name="holdGround">Follows the ground over bumps and down slopes; leave it off to jump.</param>
    public Blocked Move(Vector3 motion, bool holdGround = false)
    {
        if (!IsLive || !float.IsFinite(motion.LengthSquared()))
        {
            return Blocked;
        }

        var wasGrounded = IsGrounded;
        var start = InWorld.Origin;
        GatherSolids(motion, start);
        Blocked = Blocked.Nowhere;
        PushOut();
        Slide(motion, mayStepUp: wasGrounded);
        Settle(motion, holdGround && wasGrounded ? HoldDistance : 0);
        Owner.Position += body.Origin;
        Ground = IsGrounded ? Ground with { Point = start + Ground.Point } : default;

        for (var i = 0; i < touched.Count; i++)
        {
            var inWorld = touched[i] with { Point = start + touched[i].Point };
            Contacts.Tell(Owner, static (component, hit) => component.TouchedSolid(hit), inWorld);
        }
        return Blocked;
    }

    /// <summary>Puts the mover somewhere else without touching anything on the way.</summary>
    public void Relocate(Vector3 position)
    {
        Owner.Position = position;
        Blocked = Blocked.Nowhere;
        Contacts.Relocated(this);
    }

    /// <summary>From here on the move is worked out around its start, where numbers are small and exact.</summary>
    private void GatherSolids(Vector3 motion, Vector3 start)
    {
        body = InWorld;

        // A slanted wall can turn the move aside, out of its straight way.
        var margin = MathF.Max(motion.Length(), MathF.Max(StepHeight, HoldDistance)) + Skin;
        var region = body.Bounds.Including(body.Bounds.Shifted(motion)).Grown(margin);
        region = region.Including(region.Shifted(Vector3.UnitY * motion.Flat.Length()));
        nearby.Clear();
        touched.Clear();
        foreach (var shape in ShapeSpace.Near(region, Solids, triggersToo: false))
        {
            if (!shape.Owner.IsWithin(Owner))
            {
                shape.Collect(region, nearby);
            }
        }
        foreach (ref var part in CollectionsMarshal.AsSpan(nearby))
        {
            part = part with { Convex = part.Convex.Shifted(-start) };
        }
        body = body with { Origin = Vector3.Zero };
    }

    private void PushOut()
    {
        foreach (var part in nearby)
        {
            if (body.Bounds.Grown(Skin).Overlaps(part.Convex.Bounds)
                && body.GapTo(part.Convex) is var gap
                && gap.Distance < Skin / 2)
            {
                // Who has sunk into the road comes up out of it, and doesn't drop out underneath.
                var isSunk = part.Convex.IsTriangle
                    && gap.Distance < -body.Radius / 2
                    && Vector3.Cross(part.Convex.A, part.Convex.B).Normalized.Y > 0.5f;
                var wayUp = Vector3.UnitY * (gap.Point.Y + Skin - body.Bounds.Min.Y);
                body = body.Shifted(isSunk ? wayUp : gap.Normal * (Skin - gap.Distance));
            }
        }
    }

    private void Slide(Vector3 motion, bool mayStepUp)
    {
        for (var i = 0; i < MostSlides && motion.Length() > Negligible; i++)
        {
            var before = body.Origin;
            if (Advance(motion) is not { } hit)
            {
                return;
            }
            motion -= body.Origin - before;

            if (IsWalkable(hit.Normal))
            {
                // Level motion is kept whole: a slope neither slows the runner nor lets a standing one slip.
                motion = motion with { Y = -Vector3.Dot(motion.Flat, hit.Normal) / hit.Normal.Y };
            }
            else if (mayStepUp && StepUp(hit, motion))
            {
                return;
            }
            else
            {
                var along = motion.OnPlane(hit.Normal);
                var rise = MathF.Max(0, motion.Y);
                motion = along.Y > rise ? motion.Flat.OnPlane(hit.Normal.Flat) with { Y = rise } : along;
            }
            Note(hit);
        }
    }

    private bool StepUp(Hit edge, Vector3 motion)
    {
        var rise = edge.Point.Y - body.Bounds.Min.Y;
        if (rise > StepHeight || edge.Normal.Y < 0)
        {
            return false;
        }
        var before = body;
        var lift = Vector3.UnitY * (rise + 2 * Skin);
        if (Advance(lift) is null && Advance(motion.Flat) is null)
        {
            if (Advance(-lift) is { } top)
            {
                Note(top with { Normal = Vector3.UnitY });
            }
            return true;
        }
        body = before;
        return false;
    }

    /// <summary>Finds the ground within reach below, and stands on it.</summary>
    private void Settle(Vector3 motion, float reach)
    {
        var before = body;
        if (Advance(-Vector3.UnitY * (reach + Skin)) is { } hit && IsWalkable(hit.Normal)
            && (reach > 0 || IsGrounded || Vector3.Dot(motion, hit.Normal) <= Negligible))
        {
            Note(hit);
        }
        else
        {
            body = before;
        }
    }

    /// <summary>Moves the body until its skin meets something that it is heading into.</summary>
    private Hit? Advance(Vector3 motion)
    {
        var (direction, length) = (motion.Normalized, motion.Length());
        var padded = body with { Radius = body.Radius + Skin };
        var region = padded.Bounds.Including(padded.Bounds.Shifted(motion)).Grown(Skin);
        Hit? nearest = null;
        foreach (var part in nearby)
        {
            if (region.Overlaps(part.Convex.Bounds) && padded.Cast(direction, length, part.Convex) is { } gap
                && Vector3.Dot(direction, gap.Normal) < -1e-3f && (nearest is null || gap.Distance < length))
            {
                length = gap.Distance;
                nearest = new Hit(part.Shape, gap.Point, gap.Normal, gap.Distance);
            }
        }
        body = body.Shifted(direction * length);
        return nearest;
    }

    private bool IsWalkable(Vector3 normal) => normal.Y >= MathF.Cos(SlopeLimit * Maths.DegreesToRadians);

    private void Note(Hit hit)
    {
        var side = IsWalkable(hit.Normal) ? Blocked.Below : IsWalkable(-hit.Normal) ? Blocked.Above : Blocked.Sides;
        Blocked |= side;
        Ground = side == Blocked.Below ? hit : Ground;
        if (touched.Count == 0 || touched[^1].Shape != hit.Shape)
        {
            touched.Add(hit);
        }
    }
}
