namespace Tumbleway.Game;

/// <summary>Decides what drops in a run. Nothing does yet.</summary>
public static class ItemDropMgr
{
    public static void LevelInit() { }
}
