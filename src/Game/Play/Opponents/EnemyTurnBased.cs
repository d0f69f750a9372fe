namespace Tumbleway.Game;

/// <summary>Stand-in: the hero's opponent in a duel. There are no duels yet.</summary>
public sealed class EnemyTurnBased : Component
{
    public static EnemyTurnBased? instance;

    public enum State
    {
        Dead,
    }

    public void SetState(State state) { }
}
