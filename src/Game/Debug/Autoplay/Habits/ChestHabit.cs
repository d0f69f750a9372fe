namespace Tumbleway.Game;

/// <summary>Unlocks and opens what costs nothing.</summary>
public sealed class ChestHabit() : Habit(ChestBoxPanel.c_name)
{
    private static readonly string[] Free = ["First/Unlock", "First/Open", "Free/Open"];

    public override string NextPress() =>
        Array.Find(Free, way => ChestBoxPanel.instance!.Owner.GetAllInChildren<Button>().Exists(button => IsThere(button, way))) ?? "Close";

    private static bool IsThere(Button button, string way) => $"{button.Owner.Parent?.Name}/{button.Owner.Name}" == way;
}
