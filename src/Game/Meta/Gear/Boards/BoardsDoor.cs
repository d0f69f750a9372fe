namespace Tumbleway.Game;

/// <summary>To the skateboards, once the player has ridden one.</summary>
public sealed class BoardsDoor : HubDoor
{
    public override bool IsThere => Boards.Active;

    public override bool IsGrey => !UISkateboardUpgrade.IsKnown;

    /// <summary>All pieces of a board are there.</summary>
    public override bool HasNews => !IsGrey && Boards.GetDataList().Exists(UISkateboardItem.IsReady);

    public override bool CallsHand => UISkateboardUpgrade.IsGuideDue();

    private static ISkateBoardManager Boards => DataController.instance.SkateBoardMgr!;

    public void OnClickSkateboard()
    {
        if (UISkateboardUpgrade.MayShow())
        {
            UIMain.Hide();
            UISkateboardUpgrade.Show();
        }
    }
}
