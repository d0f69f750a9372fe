namespace Tumbleway.Game;

/// <summary>The state of the run, for the whole game and across scene loads.</summary>
public static class Master
{
    public static GameMode gameMode = GameMode.NormalRun;
    public static ParticleMode particleMode = ParticleMode.Play;

    private static readonly Stack<GameState> StatesBeforePauses = [];
    private static GameState gameState;
    private static GameState preGameState = GameState.Pause;

    /// <summary>Setting it also freezes or releases the hero's animation, even if the state stays the same.</summary>
    public static GameState GameState
    {
        get => gameState;
        set
        {
            gameState = value;
            if (value == GameState.Pause)
            {
                PlayerControl.Instance?.PauseAnimator();
            }
            else
            {
                PlayerControl.Instance?.ResumeAnimator();
            }
        }
    }

    /// <summary>The state saved or restored last. Pauses that may nest use <see cref="SaveAndPause"/> instead.</summary>
    public static GameState PreGameState
    {
        get
        {
            BriscoLog.Log("get preGameState:" + preGameState);
            return preGameState;
        }
        set
        {
            BriscoLog.Log("set preGameState:" + preGameState);
            preGameState = value;
        }
    }

    public static bool IsGameRun => gameState == GameState.Running;

    /// <summary>From the countdown until the run has led back to the menus.</summary>
    public static bool IsAway => gameState is not (GameState.None or GameState.Start);

    /// <summary>Changes the state and leaves the hero's animation alone.</summary>
    public static void SetState(GameState state) => gameState = state;

    public static void SetPreState(GameState state) => preGameState = state;

    /// <summary>Pauses until the matching <see cref="Restore"/>; pairs may nest.</summary>
    public static void SaveAndPause()
    {
        StatesBeforePauses.Push(PreGameState = gameState);
        GameState = GameState.Pause;
    }

    public static void Restore()
    {
        if (StatesBeforePauses.TryPop(out var saved))
        {
            preGameState = saved;
        }
        GameState = PreGameState;
    }

    /// <summary>Enters a state from which no earlier pause leads back: the start or the end of a run.</summary>
    public static void Begin(GameState state)
    {
        StatesBeforePauses.Clear();
        GameState = preGameState = state;
    }
}
