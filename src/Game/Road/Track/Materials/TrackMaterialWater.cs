namespace Tumbleway.Game;

/// <summary>A surface whose ripples sway to and fro, also while the game is paused.</summary>
public sealed class TrackMaterialWater : TrackMaterial
{
    public float WaterTextureLen = 64;
    public float WaterTextureWidth = 64;
    public Vector2 WaterSpeed = new(0.1f, 0.05f);

    public override void DynamicMaterial()
    {
        var travelled = WaterSpeed * Clock.RealTime;
        material?.SetVector("_WaveOffset", new(Maths.PingPong(travelled.X, 1), Maths.PingPong(travelled.Y, 1), 0, 0));
    }
}
