namespace Tumbleway.Game;

/// <summary>What further buttons of the title would do. No button does so; the developer's commands call some.</summary>
public sealed class TitleExtras : Component
{
    private const int LuckyPack = 123;
    private const float SecondsOfMusic = 10;

    /// <summary>The next run is an endless one.</summary>
    public void OnClickClassic()
    {
        GameDataManager.SetGameMode((int)GameModel.Classic);
        GameHelper.HidePanelPoor(SelectModelUI.c_name);
    }

    public void OnClickPackageLucky() => UIPackageBasic.Show((OfferPanel)LuckyPack);

    /// <summary>Luma's jigsaw.</summary>
    public void OnClickPuzzle() => LightPuzzleUI.Show(1, PuzzleType.role);

    public void OpenKefu() => BriscoLog.Log("点击客服");

    public void OnclickShare() => UIFacebookGroup.Show();

    public void OnClickSuitableAge() => UIAppropriate.Show();

    public void OnClickTestMusic() => MusicManager.PlayOneShotByTime("killEnemy", 0, SecondsOfMusic);
}
