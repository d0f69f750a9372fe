namespace Tumbleway.Game;

/// <summary>From a race's finish line to its result.</summary>
public static class RaceEnding
{
    private const float CheerSeconds = 2.33f;
    private const float FlashSeconds = 2;

    /// <summary>The camera comes near, as there are houses on both sides, before another one swings round to the faces.</summary>
    private const float NearDistance = 0.36f;
    private const float PastTheStands = 0.4f;

    /// <summary>Metres between two who have closed ranks.</summary>
    private const float ElbowRoom = 1.9f;

    private const float BehindRunner = 26;
    private const float BelowRoad = 4;

    public static IEnumerator<Wait> Play()
    {
        if (NPCManager.instance is not { } racers)
        {
            yield break;
        }
        GameRunUI.instance?.HidePauseUI();
        GameHelper.isPkEnd = true;
        // The rivals run on behind the hero, but only their places at the line count.
        var (rank, order, names, times) = (racers.GetPlayerRank(), racers.GetPkRunRank(), racers.GetPkNameStr(), racers.GetPkTimes());
        using (Settings.Together())
        {
            racers.PlayerGetChampionTimes = rank == 1 ? racers.PlayerGetChampionTimes + 1 : 0;
            if (GameHelper.isFromLoading)
            {
                PKGameOver.GivePrize(rank);
            }
        }
        var places = NamePlaces(racers.RunnersInOrder);
        CloseRanks();
        PlayerControl.Instance?.characterModelCtrl?.aniControl?.SetTrigger("PKWin");
        Celebrate();
        GameEventDispatcher.dispatcherEvent(racers, ChangeCameraAttriEvent.Reused(0, 1, NearDistance, 0));
        yield return Wait.Seconds(PastTheStands);
        GameRunUI.instance?.setVisibleForGame(false);
        var faces = Content.Borrow<Template>("Cameras/RaceWinners")?.Copy(PlayerControl.Instance?.Owner);
        CameraFollow.Instance?.cam.Owner.Active = false;
        yield return Wait.Seconds(CheerSeconds - PastTheStands);

        Master.GameState = GameState.PKEnd;
        DataController.SendPkLog(rank, (int)DynamicData.RunTime, GameDataManager.getCurrentRoleIndex() + 1);
        yield return Answer.To(done => WhiteScreenUI.Show(done.Invoke, FlashSeconds));

        faces?.Destroy();
        places.ForEach(static label => label.Owner.Destroy());
        CameraFollow.Instance?.cam.Owner.Active = true;
        GameHelper.isPkEnd = false;
        Master.GameState = GameState.None;
        GameRunUI.instance?.setVisibleForGame(true);
        GameEventDispatcher.dispatcherEvent(racers, ChangeCameraAttriEvent.UsualView);
        GameRunUI.Hide();
        PKGameOver.Show(order, rank, names, times);
    }

    /// <summary>Each has their place over the head, the hero too.</summary>
    private static List<RankLabel> NamePlaces(IEnumerable<CharacterControl> runners)
    {
        List<RankLabel> labels = [];
        foreach (var (index, runner) in runners.Index())
        {
            if (AssetManager.instance?.getRankLabel()?.Get<RankLabel>() is { } label)
            {
                label.HangOver(runner, index + 1);
                labels.Add(label);
            }
        }
        return labels;
    }

    /// <summary>For a picture of all three, the hero comes to the middle and the others to its sides.</summary>
    private static void CloseRanks()
    {
        PlayerControl.Instance?.character.trackId = 0;
        foreach (var (index, rival) in NPCManager.CurRunningNPCList.OrderBy(rival => rival.Owner.Position.X).Index())
        {
            rival.character.trackId = index == 0 ? -1 : 1;
        }
        NPCManager.SetRoadWidth(ElbowRoom);
    }

    private static void Celebrate()
    {
        if (PlayerControl.Instance?.Owner is not { } hero)
        {
            return;
        }
        TimeScaleManager.Savour();
        PassingEffect.Show(Template.Load("Effects/PopperBurst"), parent: null, hero.Position + hero.Right * 3);
        PassingEffect.Show(Template.Load("Effects/PopperBurst"), parent: null, hero.Position - hero.Right * 3);
        PassingEffect.Show(
            Template.Load("Players/Fireworks"), parent: null, hero.Position - hero.Forward * BehindRunner - Vector3.UnitY * BelowRoad);
    }
}
