namespace Tumbleway.Game;

/// <summary>Water drops on the lens: they are there at once, and dry slowly.</summary>
public sealed class CameraEffect : Component
{
    public Texture[] WaterDroplets = [];
    public Material? DropletMat;
    public Colour TempColor = Colour.White;
    public CameraEffectPlane? camPlane;

    /// <summary>Hidden where the game must make do with less.</summary>
    public SceneObject? Sun;

    /// <summary>Opacity a second.</summary>
    public float AppearSpeed = 4;
    public float DisappearSpeed = 0.4f;

    public float maxAlpha = 0.5f;

    public void CamEffect()
    {
        DropletMat?.MainTexture = WaterDroplets.Length > 0 ? Chance.Pick(WaterDroplets) : null;
        this.RestartRoutine(Splash());
    }

    protected override void Created() => Tint(TempColor.A);

    protected override void Started() => Sun?.Active &= !QualityManager.isLow;

    private void Tint(float alpha) => DropletMat?.SetColour("_TintColor", TempColor with { A = alpha });

    private IEnumerator<Wait> Splash()
    {
        camPlane?.WaterDroplet?.Active = true;
        for (var alpha = 0f; alpha < maxAlpha; alpha += AppearSpeed * Clock.Delta)
        {
            Tint(alpha);
            yield return Wait.Step;
        }
        for (var alpha = maxAlpha; alpha > 0; alpha -= DisappearSpeed * Clock.Delta)
        {
            Tint(alpha);
            yield return Wait.Step;
        }
        camPlane?.WaterDroplet?.Active = false;
    }
}
