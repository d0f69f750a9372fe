namespace Tumbleway.Game;

/// <summary>A racer who comes between the chase camera and the hero dissolves, so that the player always sees where the hero runs.</summary>
public sealed class ClearView : Component
{
    private const string Solid = "Toy";
    private const string Dissolving = "Fading";

    /// <summary>The metres from the eye, on the level, at which the racer is gone, and at which it is whole.</summary>
    public Vector2 NearFade = new(6, 9.6f);

    private bool isDissolving;

    protected override void Step()
    {
        // The line-up is filmed from nearby by a camera of its own.
        if (CameraFollow.Instance is not { } chase || chase.cam.IsOn == isDissolving)
        {
            return;
        }
        isDissolving = chase.cam.IsOn;
        foreach (var part in Owner.GetAllInChildren<Renderer>(includeInactive: true))
        {
            if (part.Material.Shader is Solid or Dissolving)
            {
                part.OwnMaterial.Shader = isDissolving ? Dissolving : Solid;
                part.OwnMaterial.SetVector("_NearFade", new(NearFade.X, NearFade.Y, 0, 0));
            }
        }
    }
}
