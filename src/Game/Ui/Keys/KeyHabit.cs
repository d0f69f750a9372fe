namespace Tumbleway.Game;

/// <summary>Finds out whether the player uses keys. Before the first answer, which may be a mouse that moves, nobody knows.</summary>
internal sealed class KeyHabit
{
    private const string TurnedKey = "KeysHaveTurned";
    private const string PointerKey = "PlaysByPointer";

    private bool hasPressedKeys;
    private float secondsOfRest;

    /// <summary>The player has found out that left and right turn heroes and pages.</summary>
    public static bool HasTurned => PlayerUtils.GetBool(TurnedKey);

    /// <summary>The latest press ever was one of a pointer, also before the program was started.</summary>
    public static bool IsByPointer
    {
        get => PlayerUtils.GetBool(PointerKey);
        private set
        {
            if (value != IsByPointer)
            {
                PlayerUtils.Save(PointerKey, value);
            }
        }
    }

    /// <summary>A key was pressed a moment ago.</summary>
    public bool IsBusy => hasPressedKeys && secondsOfRest < Readiness.SecondsOfRest;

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
        if (Input.WasAnyPressed || Input.WasPointerPressed)
        {
            IsByPointer = !Input.WasAnyPressed;
        }
        var isInUse = Input.WasAnyPressed
            || (wasInUse && !Input.WasPointerPressed && (hasPressedKeys || Input.PointerDelta == Vector2.Zero));
        secondsOfRest = isInUse && !Input.WasAnyPressed ? secondsOfRest + Clock.StepLength : 0;
        return isInUse;
    }
}
