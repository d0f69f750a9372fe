namespace Tumbleway.Game;

/// <summary>A sign in the world that tells a level's number and stars.</summary>
public sealed class LevelSymbolItem : Component
{
    public WorldText num = null!;
    public MeshRenderer body = null!;

    // The sign of a level that is open, and of one that is not.
    public Material lightBody = null!;
    public Material darkBody = null!;

    public List<SceneObject> stars = [];
    public Material lightSprite = null!;
    public Material darkSprite = null!;

    /// <summary>Shows at the next level to play.</summary>
    public SceneObject guidParticle = null!;

    /// <param name="level">From 1.</param>
    public void bindMessage(int level)
    {
        var (next, starNumber) = (ModelLevelCompleteManager.LevelsPassed + 1, ModelLevelCompleteManager.instance.GetStarNum(level));
        num.Text = $"{level}";
        body.Material = level <= next ? lightBody : darkBody;
        foreach (var (index, star) in stars.Index())
        {
            star.Active = starNumber > 0;
            star.GetInChildren<Renderer>(includeInactive: true)!.Material = index < starNumber ? lightSprite : darkSprite;
        }
        guidParticle.Active = level == next;
    }
}
