namespace Tumbleway.Game;

/// <summary>The bar over an opponent's head: it shows itself after a hit, eases down and hides again.</summary>
public sealed class HPBarCtrl : Component
{
    private const float Easing = 5;
    private const string Fill = "_FillAmount";

    /// <summary>The opponent's level.</summary>
    public WorldText? levelText;

    public MeshRenderer rendererHP = null!;

    /// <summary>Seconds that it stays after the last hit.</summary>
    public float hideTime = 1;

    private float curValue = 1;
    private float targetValue = 1;
    private float showTime;

    public void SetInitValue(float curvalue, float targetvalue, int level)
    {
        (curValue, targetValue) = (curvalue, targetvalue);
        levelText?.Text = level.ToString();
        Owner.Active = false;
    }

    /// <param name="value">The share of the points that is left.</param>
    public void SetValue(float value)
    {
        (targetValue, showTime, Owner.Active) = (value, 0, true);
        FaceCamera();
    }

    protected override void Activated() => rendererHP.OwnMaterial.SetNumber(Fill, curValue);

    protected override void LateStep()
    {
        curValue += (targetValue - curValue) * MathF.Min(1, Easing * Clock.Delta);
        rendererHP.OwnMaterial.SetNumber(Fill, curValue);
        FaceCamera();
        if ((showTime += Clock.Delta) > hideTime)
        {
            Owner.Active = false;
        }
    }

    private void FaceCamera() => Owner.Rotation = Camera.Main?.Owner.Rotation ?? Owner.Rotation;
}
