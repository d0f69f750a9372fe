namespace Tumbleway.Game;

/// <summary>To the next duel of the story.</summary>
public sealed class DuelsDoor : HubDoor
{
    public void OnCllickTurnbased() => UITurnBased.Show(callback_turnbased);

    private static void callback_turnbased() => DuelStart.Enter(DuelStart.NextStory, MenuTarget.HubAfterResult);
}
