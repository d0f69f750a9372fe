namespace Tumbleway.Game;

/// <summary>Scrolls the main texture of a shared material, and puts it back in the end.</summary>
public sealed class BriscoUVAnim : Component
{
    public Material? animMaterial;
    public Vector2 offsetSpeed = Vector2.One;
    public Vector2 offsetMin = -Vector2.One;
    public Vector2 offsetMax = Vector2.One;

    private Vector2 defOffset;
    private Vector2 currOffset;

    /// <summary>A whole texture further the picture is the same, so the offset never has to grow.</summary>
    public static float GetOffset(float value, float min, float max) => value > max ? value - 1 : value < min ? value + 1 : value;

    public void SetMaterial(Material? material)
    {
        animMaterial = material;
        IsOn = material?.MainTexture is not null;
        defOffset = currOffset = material?.TextureOffset ?? default;
    }

    protected override void Started() => SetMaterial(Owner.Get<Renderer>() is { } renderer
        ? animMaterial ?? renderer.Material
        : null);

    protected override void Step()
    {
        var moved = currOffset + offsetSpeed * Clock.Delta;
        currOffset = new Vector2(GetOffset(moved.X, offsetMin.X, offsetMax.X), GetOffset(moved.Y, offsetMin.Y, offsetMax.Y));
        animMaterial?.TextureOffset = currOffset;
    }

    protected override void Destroyed() => animMaterial?.TextureOffset = defOffset;
}
