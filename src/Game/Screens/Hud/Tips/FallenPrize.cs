namespace Tumbleway.Game;

/// <summary>Lets a picture of the overlay fall out of an opponent, and lie where it has come down.</summary>
public sealed class FallenPrize : Component
{
    private const float FallsFrom = 4;

    /// <summary>It pops out on that side to which it falls, and not high, so that it hides no face; as a share of the way.</summary>
    private const float Aside = 1.15f;
    private const float Bounce = 0.45f;

    /// <summary>Of the whole picture, in metres.</summary>
    public float height = 7;

    /// <summary>What it shows stands so high in it, as a share.</summary>
    public float ground = 0.3f;

    private SceneObject? giver;
    private Tumble? fall;

    /// <param name="lands">Seen from the giver.</param>
    public void FallOutOf(SceneObject giver, Vector3 lands)
    {
        (this.giver, fall) = (giver, new Tumble(Vector3.UnitY * FallsFrom + lands.Flat * Aside, lands, Bounce));
        Place();
    }

    protected override void Deactivated()
    {
        fall = null;
        Owner.LocalScale = Vector3.One;
    }

    protected override void LateStep() => Place();

    private void Place()
    {
        if (fall is null || giver is not { Exists: true } || Camera.Main is not { } camera)
        {
            return;
        }
        var place = giver.Position + Vector3.Transform(fall.Step(out _), giver.Rotation);
        var (foot, top) = (camera.WorldToScreen(place), camera.WorldToScreen(place + Vector3.UnitY * height));
        Owner.LocalPosition = new Vector3(Canvas.FromScreen(Vector2.Lerp(foot.XY, top.XY, 0.5f - ground)), 0);
        Owner.LocalScale = new(foot.Z > 0 ? (top.Y - foot.Y) / Owner.Layout().Size.Y : 0);
    }
}
