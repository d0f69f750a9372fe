namespace Tumbleway.Game;

/// <summary>Gives a sky material the picture of the scene that the road is in.</summary>
public sealed class SkyBoxSet : Component
{
    public Material? mat;

    /// <summary>One for each scene id, from 1.</summary>
    public Texture[] skyBoxs = [];

    protected override void LateStep()
    {
        if (GroundManager.instance?.curGround is { } piece && skyBoxs.ElementAtOrDefault(piece.sceneID - 1) is { } picture)
        {
            mat?.MainTexture = picture;
        }
    }
}
