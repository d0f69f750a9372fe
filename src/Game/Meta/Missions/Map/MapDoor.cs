namespace Tumbleway.Game;

/// <summary>To the map of the mission levels.</summary>
public sealed class MapDoor : HubDoor
{
    /// <summary>A gift lies on the way, or a task can be handed in.</summary>
    public override bool HasNews => ModelLevelRewardManage.instance.HasGift || TaskManager.instance.CanHandIn;

    public void OnClickMap()
    {
        UIMain.instance!.Sale.TurnToOwnHero();
        UIMain.Hide();
        UIMapManager.instance.ShowMap();
    }
}
