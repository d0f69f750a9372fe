namespace Tumbleway.Game;

/// <summary>A floating rainbow in the scenery that leads onto the rainbow road.</summary>
public sealed class Getrainbow_Scene_Spc : Component
{
    private const float DegreesPerSecond = 50;

    public int rainbowID;
    public bool Enabled = true;
    public Curve WaterClip = Bobbing.GetCurve();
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
        Owner.Active = false;
        RainbowManger.instance?.EnterRainbowRoad(rainbowID);
    }
}

/// <summary>A place to which a floating rainbow can be moved.</summary>
public sealed class GetrainbowPoint : Component
{
    public enum Scene { Scene01 = 1, Scene02, Scene03, SceneSp }

    public SceneObject Rainbow = null!;
    public SceneObject Point = null!;
    public Scene SceneID = Scene.Scene01;

    public void newPos()
    {
        Rainbow.Position = Point.Position;
        Rainbow.Get<Getrainbow_Scene_Spc>()?.NowH = Point.Position.Y;
    }
}
