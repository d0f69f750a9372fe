namespace Tumbleway.Game;

/// <summary>Stand-in: keeps the enemies on the road. There are none yet.</summary>
public sealed class EnemyManager : Component
{
    public static EnemyManager? Instance;

    public void ClearEnemy() { }
}
