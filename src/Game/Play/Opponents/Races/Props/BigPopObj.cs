namespace Tumbleway.Game;

/// <summary>Flies far ahead, lands between two lanes and grows into a bubble that lifts up whoever runs into it.</summary>
public sealed class BigPopObj : ThrownProp
{
    private const float Above = 100;
    private const float Landed = 2;

    public SceneObject drop = null!;
    public SceneObject bubble = null!;
    public SphereShape sensor = null!;

    public float targetDis = 100;
    public float speedMultiple = 3;

    private Vector3 targetPos;

    protected override float Life => 3;

    protected override void Begin()
    {
        Burst(false);
        var caster = Caster!;
        var lane = caster.character.trackId;
        var side = lane == 0 ? MathUtils.RandomSign() : lane;
        targetPos = Owner.Position + caster.Owner.Right * caster.roadWidth * (0.5f * side - lane) + Owner.Forward * targetDis;
        if (Probe.Down(targetPos + Vector3.UnitY * Above, out var ground, 10 * Above, Layer.Ground))
        {
            targetPos = ground.Point;
        }
    }

    protected override void Fly()
    {
        if (sensor.IsOn)
        {
            return;
        }
        var way = Vector3.Distance(Owner.Position, targetPos);
        Owner.Position = Vectors.MoveTowards(Owner.Position, targetPos, (Caster?.GetCurrentSpeed() ?? 0) * speedMultiple * Clock.Delta);
        drop.LocalPosition = Vector3.UnitY * MathF.Sin(MathF.PI * Maths.Clamp01(way / targetDis)) * 9;
        if (way < Landed)
        {
            Burst(true);
        }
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
