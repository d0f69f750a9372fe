namespace Tumbleway.Game;

/// <summary>A floating rainbow in the scenery that leads onto the rainbow road.</summary>
public sealed class Getrainbow_Scene_Spc : Component
{
    private const float DegreesPerSecond = 50;

    public int rainbowID;
    public bool Enabled = true;
    public Curve WaterClip = WaveObstacleAttribute.GetCurve();
    public float pingpongSpeed = 0.1f;
    public float pingpongheight = 0.1f;
    public float heigth;

    /// <summary>The height in the world about which it bobs.</summary>
    [NotAuthored] public float NowH;

    protected override void Started() => NowH = Owner.Position.Y;

    protected override void Step()
    {
        if (Enabled)
        {
            var height = NowH + heigth + WaterClip.Evaluate(Clock.Time * pingpongSpeed) * pingpongheight;
            Owner.Position = Owner.Position with { Y = height };
            Owner.Orbit(Owner.Position, Vector3.UnitY, DegreesPerSecond * Clock.Delta);
        }
    }

    protected override void ContactBegan(Shape other)
    {
        if (!other.IsHeroBody() || !RainbowManger.MayBegin)
        {
            return;
        }
        Owner.Active = false;
        RainbowManger.instance?.EnterRainbowRoad(rainbowID);
    }
}
