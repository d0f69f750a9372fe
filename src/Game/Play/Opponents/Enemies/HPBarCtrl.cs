namespace Tumbleway.Game;

/// <summary>The bar over an opponent's head: it shows itself after a hit, eases down and hides again.</summary>
public sealed class HPBarCtrl : Component
{
    private const float Easing = 5;
    private const string Fill = "_FillAmount";

    /// <summary>Below what the overlay shows, in its units from the top of the screen.</summary>
    private const float LeastFromTop = 204;

    /// <summary>Where it lies on the road, before the feet of whoever is too tall.</summary>
    private const float BeforeFeet = 2.2f;
    private const float OverRoad = 0.5f;

    /// <summary>The opponent's level.</summary>
    public WorldText? levelText;

    public MeshRenderer rendererHP = null!;

    /// <summary>Seconds that it stays after the last hit.</summary>
    public float hideTime = 1;

    private float curValue = 1;
    private float targetValue = 1;
    private float showTime;
    private Vector3 home;
    private bool isAtFeet;

    public void SetInitValue(float curvalue, float targetvalue, int level)
    {
        (curValue, targetValue) = (curvalue, targetvalue);
        levelText?.Text = level.ToString();
        Owner.Active = isAtFeet = false;
    }

    /// <param name="value">The share of the points that is left.</param>
    public void SetValue(float value)
    {
        (targetValue, showTime, Owner.Active) = (value, 0, true);
        FaceCamera();
    }

    protected override void Created() => home = Owner.LocalPosition;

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

    /// <summary>Over the head; but if there is no room above that, it stays before the feet, and never lies over a face.</summary>
    private void FaceCamera()
    {
        if (Camera.Main is not { } camera)
        {
            return;
        }
        Owner.Rotation = camera.Owner.Rotation;
        Owner.LocalPosition = home;
        isAtFeet |= camera.WorldToScreen(Owner.Position) is { Z: > 0, Y: var top } && top > Canvas.Size.Y - LeastFromTop;
        if (isAtFeet && PlayerControl.Instance?.Owner is { } hero)
        {
            var towardsEye = (camera.Owner.Position - Owner.Position).Flat.Normalized;
            Owner.Position = Owner.Position with { Y = hero.Position.Y + OverRoad } + towardsEye * BeforeFeet;
        }
    }
}
