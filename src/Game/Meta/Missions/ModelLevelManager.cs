namespace Tumbleway.Game;

/// <summary>Stand-in: the catalogue of mission levels; it is empty so far.</summary>
public sealed class ModelLevelManager
{
    public static ModelLevelManager instance { get; } = new();

    public int CurLevelID { get; set; }

    public void Initialize() { }
}
