namespace Tumbleway.Game;

/// <summary>
/// A racer who comes between the chase camera and the hero goes, all of it, so that the player always sees where the hero runs.
/// </summary>
public sealed class ClearView : Component
{
    private const string Solid = "Toy";
    private const string Dissolving = "Fading";

    /// <summary>A band in metres so deep that all of a racer has the same share of it.</summary>
    private const float Depth = 1000;

    private const float Seconds = 0.2f;

    /// <summary>Whoever has come or gone stays so for at least so many metres.</summary>
    private const float Margin = 0.3f;

    /// <summary>Nearer to the eye than so many metres, on the level, a racer hides the hero.</summary>
    public float Near = 8;

    /// <summary>Unless it is further to the hero's side.</summary>
    public float Aside = 2;

    private readonly List<Material> skins = [];
    private bool isDissolving;
    private bool isInTheWay;

    /// <summary>The share of it that is seen.</summary>
    private float presence = 1;

    protected override void Step()
    {
        // The line-up is filmed from nearby by a camera of its own.
        var isChased = CameraFollow.Instance is { cam.IsLive: true };
        if (isChased != isDissolving)
        {
            isDissolving = isChased;
            Paint(isDissolving ? Dissolving : Solid);
        }
        if (isDissolving && PlayerControl.Instance is { } hero)
        {
            isInTheWay = IsInTheWay(hero, isInTheWay ? Margin : 0);
            presence = Maths.MoveTowards(presence, isInTheWay ? 0 : 1, Clock.Delta / Seconds);
            foreach (var skin in skins)
            {
                skin.SetVector("_NearFade", new(-presence * Depth, (1 - presence) * Depth, 0, 1));
            }
        }
    }

    /// <summary>Round a fallen hero the camera goes its own way, and everybody near it is in the picture.</summary>
    private bool IsInTheWay(PlayerControl hero, float margin)
    {
        var fromEye = Owner.Position - CameraFollow.Instance!.cam.Owner.Position;
        return new Vector2(fromEye.X, fromEye.Z).Length() < Near + margin
            && (hero.IfDie || MathF.Abs(Vector3.Dot(hero.Owner.Right, Owner.Position - hero.Owner.Position)) < Aside + margin);
    }

    private void Paint(string shader)
    {
        skins.Clear();
        foreach (var part in Owner.GetAllInChildren<Renderer>(includeInactive: true))
        {
            if (part.Material.Shader is Solid or Dissolving)
            {
                part.OwnMaterial.Shader = shader;
                skins.Add(part.OwnMaterial);
            }
        }
    }
}
