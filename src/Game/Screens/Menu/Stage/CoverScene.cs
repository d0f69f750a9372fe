namespace Tumbleway.Game;

/// <summary>The scene behind the title. It holds the callback through which the menu camera's flight ends in a run.</summary>
public sealed class CoverScene : OnlyOne<CoverScene>
{
    private bool isFirstShowCover = true;
    private Action? startGameCallback;

    public void RegisterStartGameCallback(Action callback) => startGameCallback = callback;

    /// <summary>The player is back at the cover.</summary>
    public void StartCoverScene()
    {
        SelectModelUI.Show();
        if (isFirstShowCover)
        {
            isFirstShowCover = false;
            MusicManager.instance.PlayRandomMenu();
        }
        else
        {
            PackagePushManage.Show(TypePos.HubToCover);
        }
    }

    public void OnEnterGameScene()
    {
        if (DataController.isPkMode)
        {
            startGameCallback?.Invoke();
        }
        else
        {
            EnterCutScene();
        }
    }

    public void EnterCutScene()
    {
        MusicManager.instance?.PlayGameBGM();
        DataController.instance?.PlayFlyAniTimes += 1;
        startGameCallback?.Invoke();
    }
}
