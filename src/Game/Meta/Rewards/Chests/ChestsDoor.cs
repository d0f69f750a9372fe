namespace Tumbleway.Game;

/// <summary>To the chests, once the player has found the first one.</summary>
public sealed class ChestsDoor : HubDoor
{
    public override bool IsThere => ChestBoxManager.isFirstTutorialOpenBoxEnd || GameHelper.chestboxInGameCount > 0;

    public override bool HasNews => ChestBoxManager.instance.HasOpenable;

    /// <summary>The first chest is shown by the hand.</summary>
    public override bool CallsHand => !ChestBoxManager.isFirstTutorialOpenBoxEnd;

    public void OnClickshowTVVideo() => ChestBoxPanel.Show();
}
