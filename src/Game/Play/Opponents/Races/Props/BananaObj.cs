/*
 * Settles on the ground at its start, then on a hit records the runner as receiver, tells
 * CharacterManager and puts itself back.
 */
namespace Tumbleway.Game;

/// <summary>Lies where its owner was, and trips the next who comes.</summary>
public sealed class BananaObj : ThrownProp
{
    private const float Above = 100;

    protected override float Life => 7;

    protected override void Begin()
    {
        // Casting from 100 above also finds ground higher than the start.
        if (Probe.Down(Owner.Position + Vector3.UnitY * Above, out var ground, 10 * Above, Layer.Ground))
        {
            Owner.Position = ground.Point;
        }
    }

    protected override void Hit(CharacterControl runner)
    {
        Info!.buffReciever = runner;
        CharacterManager.Instance?.bananaTriggerCharacter(Info);
        PutBack();
    }
}
