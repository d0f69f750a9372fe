namespace Tumbleway.Game;

/// <summary>From a race's finish line to its result.</summary>
public static class RaceEnding
{
    private const float CheerSeconds = 2.33f;
    private const float FlashSeconds = 2;

    public static IEnumerator<Wait> Play()
    {
        if (NPCManager.instance is not { } racers)
        {
            yield break;
        }
        GameRunUI.instance?.HidePauseUI();
        GameHelper.isPkEnd = true;
        // The rivals run on behind the hero, but only their places at the line count.
        var (rank, order, names) = (racers.GetPlayerRank(), racers.GetPkRunRank(), racers.GetPkNameStr());
        racers.PlayerGetChampionTimes = rank == 1 ? racers.PlayerGetChampionTimes + 1 : 0;
        PlayerControl.Instance?.characterModelCtrl?.aniControl?.SetTrigger("PKWin");
        yield return Wait.Seconds(CheerSeconds);

        Master.GameState = GameState.PKEnd;
        DataController.SendPkLog(rank, (int)DynamicData.RunTime, GameDataManager.getCurrentRoleIndex() + 1);
        yield return Answer.To(done => WhiteScreenUI.Show(done.Invoke, FlashSeconds));

        GameHelper.isPkEnd = false;
        Master.GameState = GameState.None;
        GameRunUI.Hide();
        PKGameOver.Show(order, rank, names);
    }
}
