/*
 * Picks a landing point in Begin, steers towards it in Fly, and there swaps the drop for the
 * bubble. The sensor's on state doubles as the mark of having landed: it ends the flight and lets
 * Hit count.
 */
namespace Tumbleway.Game;

/// <summary>Flies far ahead, lands between two lanes and grows into a bubble that lifts up whoever runs into it.</summary>
public sealed class BigPopObj : ThrownProp
{
    private const float Above = 100;
    private const float Landed = 2;
    private const float UnderRoad = 1.5f;

    public SceneObject drop = null!;
    public SceneObject bubble = null!;
    public SphereShape sensor = null!;

    public float targetDis = 100;
    public float speedMultiple = 3;

    /// <summary>Degrees by which it flies higher than straight at its goal, and so in an arc.</summary>
    public float throwHeight = 17;

    private Vector3 targetPos;

    protected override float Life => 3;

    protected override void Begin()
    {
        Burst(false);
        var caster = Caster!;
        var lane = caster.character.trackId;
        var side = lane == 0 ? MathUtils.RandomSign() : lane;
        // The offset is half a lane: from lane 1 it is 0.5 - 1 = -0.5, towards the middle; from
        // lane 0 it is 0.5 to a random side.
        targetPos = Owner.Position + caster.Owner.Right * caster.roadWidth * (0.5f * side - lane) + Owner.Forward * targetDis;
        if (Probe.Down(targetPos + Vector3.UnitY * Above, out var ground, 10 * Above, Layer.Ground))
        {
            targetPos = ground.Point - Vector3.UnitY * UnderRoad;
        }
    }

    protected override void Fly()
    {
        if (sensor.IsOn)
        {
            return;
        }
        var goal = targetPos - Owner.Position;
        var way = goal.Length();
        Owner.Rotation = Rotations.Look(goal) * Rotations.FromEuler(-throwHeight, 0, 0);
        if (way < Landed)
        {
            // Undoes the 1.5 by which the goal was sunk, so the bubble stands at road height.
            Owner.SetPose(Owner.Position with { Y = targetPos.Y + UnderRoad }, Quaternion.Identity);
            Burst(true);
            return;
        }
        // The step is capped at the remaining way, so a fast caster or long frame cannot overshoot
        // the goal.
        Owner.Position += Owner.Forward * MathF.Min(way, (Caster?.GetCurrentSpeed() ?? 0) * speedMultiple * Clock.Delta);
    }

    protected override void Hit(CharacterControl runner)
    {
        if (sensor.IsOn)
        {
            Info!.buffReciever = runner;
            CharacterManager.Instance?.bigPopHitCharacter(Info);
        }
    }

    private void Burst(bool hasBurst) => (drop.Active, bubble.Active, sensor.IsOn) = (!hasBurst, hasBurst, hasBurst);
}
