namespace Tumbleway.Game;

/// <summary>A part that has come off: it flies, spins, bounces once or twice, and is gone.</summary>
public sealed class LostPart : Component
{
    private const float Gravity = 26;
    private const float Seconds = 2.6f;
    private const float Bounce = 0.55f;

    private Vector3 speed;
    private float ground;
    private float time;

    /// <summary>The part itself is only hidden, as whoever has lost it may be used again; a copy of its look flies off.</summary>
    public static void Throw(SceneObject part, Vector3 way)
    {
        var carrier = new SceneObject("Lost") { Position = part.Position };
        foreach (var piece in part.GetAllInChildren<MeshRenderer>())
        {
            var look = new SceneObject(piece.Owner.Name, piece.Owner).Add<MeshRenderer>();
            (look.Mesh, look.Material) = (piece.Mesh, piece.Material);
            look.Owner.SetParent(carrier, keepWorldPose: true);
        }
        part.Active = false;
        carrier.Add<LostPart>().Fly(way);
    }

    private void Fly(Vector3 way) => (speed, ground) = (way, (PlayerControl.Instance?.Owner.Position.Y ?? 0) + 0.6f);

    protected override void Step()
    {
        time += Clock.Delta;
        speed -= Vector3.UnitY * Gravity * Clock.Delta;
        Owner.Position += speed * Clock.Delta;
        Owner.Turn(new Vector3(300, 0, 420) * Clock.Delta);
        if (Owner.Position.Y < ground && speed.Y < 0)
        {
            Owner.Position = Owner.Position with { Y = ground };
            speed = speed with { Y = -speed.Y * Bounce };
        }
        if (time > Seconds)
        {
            Owner.Destroy();
        }
    }
}
