namespace Tumbleway.Game;

/// <summary>Back to the title, which opens at the end of the menu camera's move.</summary>
public sealed class TitleDoor : HubDoor
{
    public void OnClickBack()
    {
        UIMain.Hide();
        UIMain.Gameplay?.BackToCoverUI();
    }
}
