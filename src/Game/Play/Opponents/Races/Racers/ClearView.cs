namespace Tumbleway.Game;

/// <summary>
/// A racer who comes between the chase camera and the hero dissolves, so that the player always sees where the hero runs.
/// </summary>
public sealed class ClearView : Component
{
    private const string Solid = "Toy";
    private const string Dissolving = "Fading";

    /// <summary>Behind the eye, where nobody is.</summary>
    private static readonly Vector2 Nowhere = new(-2, -1);

    /// <summary>The metres from the eye, on the level, at which a racer in the hero's way is gone, and at which it is whole.</summary>
    public Vector2 NearFade = new(6, 9.6f);

    /// <summary>The metres to the hero's side at which a racer begins to stand in the view, and at which it is right in it.</summary>
    public Vector2 Aside = new(2.6f, 1.4f);

    private readonly List<Material> skins = [];
    private bool isDissolving;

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
            // Round a fallen hero the camera goes its own way, and everybody near it is in the picture.
            var aside = hero.IfDie ? 0 : MathF.Abs(Vector3.Dot(hero.Owner.Right, Owner.Position - hero.Owner.Position));
            var range = Vector2.Lerp(Nowhere, NearFade, Maths.ShareOf(Aside.X, Aside.Y, aside));
            foreach (var skin in skins)
            {
                skin.SetVector("_NearFade", new(range.X, range.Y, 0, 0));
            }
        }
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
