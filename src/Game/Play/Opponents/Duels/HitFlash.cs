namespace Tumbleway.Game;

/// <summary>After a hit a figure turns red for a moment, again and again.</summary>
public sealed class HitFlash
{
    private const string Mask = "_MaskColor";

    private static readonly Vector4 Red = new(1, 0.16f, 0.1f, 0);

    private readonly List<Material> skins = [];
    private float left;
    private float strength;
    private bool isGrowing;

    /// <summary>All that the figure is made of, without any red.</summary>
    public void Cover(SceneObject figure)
    {
        skins.Clear();
        foreach (var part in figure.GetAllInChildren<Renderer>(includeInactive: true))
        {
            if (part is not ParticleEmitter)
            {
                skins.Add(part.OwnMaterial);
            }
        }
        (left, strength) = (0, 0);
        Paint();
    }

    public void Begin(float seconds) => (left, isGrowing) = (seconds, true);

    /// <param name="most">How red it turns.</param>
    /// <param name="speed">How fast that grows and wanes.</param>
    public void Step(float most, float speed)
    {
        if (left <= 0 && strength <= 0)
        {
            return;
        }
        left -= Clock.Delta;
        strength = left <= 0 ? 0 : Maths.MoveTowards(strength, isGrowing ? most : 0, speed * Clock.Delta);
        isGrowing = strength <= 0 || (isGrowing && strength < most);
        Paint();
    }

    private void Paint()
    {
        foreach (var skin in skins)
        {
            skin.SetVector(Mask, Red with { W = strength });
        }
    }
}
