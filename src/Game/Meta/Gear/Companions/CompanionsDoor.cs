namespace Tumbleway.Game;

/// <summary>To the companions.</summary>
public sealed class CompanionsDoor : HubDoor
{
    public override bool IsThere => CompanionManager.instance.IData.Count > 0;

    public void OnClickCommpanioMain()
    {
        UIMain.Hide();
        UICompanionMain.Show(UIMain.ShowAgain);
    }
}
