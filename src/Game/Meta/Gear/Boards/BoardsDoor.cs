namespace Tumbleway.Game;

/// <summary>To the skateboards, once the player has ridden one.</summary>
public sealed class BoardsDoor : HubDoor
{
    public override bool IsThere => DataController.instance.SkateBoardMgr!.Active;

    public override bool IsGrey => !UISkateboardUpgrade.IsKnown;

    public override bool HasNews => UISkateboardUpgrade.HasReadyBoard;

    public override bool CallsHand => UISkateboardUpgrade.IsGuideDue();

    public void OnClickSkateboard()
    {
        if (UISkateboardUpgrade.MayShow())
        {
            UIMain.Hide();
            UISkateboardUpgrade.Show();
        }
    }
}
