namespace Tumbleway.Game;

/// <summary>
/// Who runs by the keys doesn't see a panel coming: before the run has led back to the menus, none hears them in its first second.
/// The pause, which the player has asked for, only misses the rest of a double press.
/// </summary>
internal static class StartledKeys
{
    private const float Seconds = 1;
    private const float SecondsOfPause = 0.3f;

    public static void Calm(string panelName, bool isShown, List<SceneObject> panels)
    {
        if (isShown && panelName != GameRunUI.c_name && Master.IsAway
            && panels is [.., { } panel] && panel.GetInChildren<Button>() is not null)
        {
            PointerRouter.RestKeys(panelName == PauseUI.c_name ? SecondsOfPause : Seconds);
        }
    }
}
