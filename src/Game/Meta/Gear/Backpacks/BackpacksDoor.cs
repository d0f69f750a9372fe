namespace Tumbleway.Game;

/// <summary>To the backpacks.</summary>
public sealed class BackpacksDoor : HubDoor
{
    public override bool IsThere => BackpackManager.instance.IData.Count > 0;

    public void OnClickBackpack()
    {
        UIMain.Hide();
        UIBackpack.Show(UIMain.ShowAgain);
    }
}
