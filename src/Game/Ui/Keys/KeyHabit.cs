namespace Tumbleway.Game;

/// <summary>Finds out whether the player uses keys. Before the first answer, which may be a mouse that moves, nobody knows.</summary>
internal sealed class KeyHabit
{
    private const float BusySeconds = 3;

    private const string TurnedKey = "KeysHaveTurned";

    private bool hasPressedKeys;
    private float secondsOfRest;

    /// <summary>The player has found out that left and right turn heroes and pages.</summary>
    public static bool HasTurned => PlayerUtils.GetBool(TurnedKey);

    /// <summary>A key was pressed a moment ago.</summary>
    public bool IsBusy => hasPressedKeys && secondsOfRest < BusySeconds;

    public static void NoteTurn()
    {
        if (!HasTurned)
        {
            PlayerUtils.Save(TurnedKey, true);
        }
    }

    public bool Note(bool wasInUse)
    {
        hasPressedKeys |= Input.WasAnyPressed;
        var isInUse = Input.WasAnyPressed
            || (wasInUse && !Input.WasPointerPressed && (hasPressedKeys || Input.PointerDelta == Vector2.Zero));
        secondsOfRest = isInUse && !Input.WasAnyPressed ? secondsOfRest + Clock.StepLength : 0;
        return isInUse;
    }
}
