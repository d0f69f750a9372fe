namespace Tumbleway.Game;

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
