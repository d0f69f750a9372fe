namespace Tumbleway.Game;

/// <summary>The shows between which a rival runs: it comes, changes twice, and takes its leave. The run waits for each.</summary>
public sealed class PlebStages(PlebControl rival)
{
    private const int Speech = 2000;
    private const int LastSpeech = 2004;
    private const int CallToBed = 2005;
    private const float SecondsToCall = 2.2f;

    /// <summary>Seconds for which the beaten rival is seen to reel and sit down, while the hero runs on.</summary>
    private const float ReelSeconds = 1.3f;

    /// <summary>Seconds of the hero's triumph: first one sees what the rival had, and then the word for a win.</summary>
    private const float LootSeconds = 3.4f;
    private const float m_deadDelay = 2.6f;

    /// <summary>Metres of a new road that lie behind the hero, as cameras look back at them.</summary>
    private const float RoomBehind = 40;

    /// <summary>From where one sees what waits for the rival.</summary>
    private static readonly Vector3 PreviewPlace = new(0, 2.2f, -9);

    /// <summary>What the rival will find before its next stage. It is made ready while the run waits.</summary>
    private SceneObject? m_objectBossOpenningInstance;

    /// <summary>The last whose show has begun, from 1 to 3.</summary>
    public int m_stateLast { get; private set; }

    private SceneObject Own => rival.Owner;

    public void Begin() => rival.RestartRoutine(Open());

    public void End() => rival.RestartRoutine(Leave());

    /// <summary>The rival is due for its next stage, and finds on the road what it needs for that.</summary>
    public void showOpenning()
    {
        rival.Throws.Stop();
        if (m_objectBossOpenningInstance.OrNull() is { } found)
        {
            found.SetPose(Own.Position + Own.Forward * rival.openningAhead, Own.Rotation);
            found.Active = true;
            found.Require<PlebShowOpenning>().init(Own, Begin);
            if (rival.m_cameraBossOpeingPreview.ElementAtOrDefault(m_stateLast - 1) is { } preview)
            {
                rival.RestartRoutine(ShowAhead(found, preview));
            }
        }
        else
        {
            Begin();
        }
    }

    /// <summary>A small picture of what the rival is running to. It comes into that picture itself.</summary>
    private static IEnumerator<Wait> ShowAhead(SceneObject found, Camera preview)
    {
        preview.IsOn = true;
        PlebControl.Bar?.Sight.Active = true;
        UIManager.instance.Tips.MakeRoom();
        while (found.Exists && preview.IsOn)
        {
            preview.Owner.SetPose(found.PointToWorld(PreviewPlace), found.Rotation);
            yield return Wait.Step;
        }
        preview.IsOn = false;
        PlebControl.Bar?.Sight.Active = false;
    }

    /// <summary>The show at the beginning of a stage, a few words, and then the attacks.</summary>
    private IEnumerator<Wait> Open()
    {
        rival.Throws.Stop();
        Array.ForEach(rival.m_cameraBossOpeingPreview, static preview => preview.IsOn = false);
        rival.character.trackId = 0;
        yield return Wait.For(HoldRun());
        m_stateLast = rival.m_state;
        Array.ForEach(rival.m_listObjectLevel2, look => look.Active = m_stateLast >= 2);
        Array.ForEach(rival.m_listObjectLevel3, look => look.Active = m_stateLast >= 3);
        var next = m_stateLast switch { 1 => rival.m_objectBossOpenningPrefab, 2 => rival.m_objectBossOpenningPrefab2, _ => null };
        m_objectBossOpenningInstance = next?.Copy(prepare: static found => found.Active = false);
        rival.HeroAnimation?.SetInteger("BossState", m_stateLast);
        rival.HeroAnimation?.SetTrigger("BossOpenning");
        MusicManager.PlayOneShotUI("bossOpenning", index: m_stateLast - 1);
        yield return Wait.For(rival.m_openningShow.Play(m_stateLast, endsWhite: m_stateLast == 2));

        ResetRoad();
        // A new stage is a new beginning.
        PlayerControl.Instance?.character.healthy.initHealthy();
        yield return Wait.For(RunScreens.Tell(Speech + m_stateLast));
        FeatureOff();
        rival.HeroAnimation?.SetTrigger("BossRun");
        rival.ShowStrength(isNew: m_stateLast == 1);
        rival.Throws.Begin();
    }

    private IEnumerator<Wait> Leave()
    {
        rival.Scuffle.OnSlideEnd();
        rival.Throws.Stop();
        // The last blow is seen where it falls, while the bar runs out.
        rival.ShowBlow();
        rival.HeroAnimation?.SetTrigger("bossDead");
        // Who falls in the same moment has to get up first.
        yield return Wait.Step;
        yield return Wait.Until(static () => Master.IsGameRun);
        // The win is settled before its shows, so that leaving them can't lose anything.
        rival.Pickups.HandOver();
        LevelModelManager.Instance?.Judge(isWon: true);
        yield return Wait.Seconds(ReelSeconds);
        yield return Wait.Until(static () => Master.IsGameRun);
        yield return Answer.To(UIGameRunWhite.Show);

        PlebControl.Bar?.Show(false);
        yield return Wait.For(HoldRun());
        rival.PutAhead();
        PickupSpawn.HideAll();
        yield return Wait.For(rival.m_openningShow.Play(PlebOpenningShow.Beaten, endsWhite: true, lastWords: static () => Wait.For(RunScreens.Tell(LastSpeech))));

        MusicManager.instance?.PlayBGM2();
        rival.HeroAnimation?.SetTrigger("BossBow");
        rival.CallAfter(SecondsToCall, static () => UISpeak.Show(CallToBed));
        yield return Wait.For(rival.m_openningShow.Play(PlebOpenningShow.Farewell));
        Master.Restore();
        if (LevelModelManager.Instance is { } level)
        {
            HeroCheers();
            rival.Pickups.ShowLoot();
            yield return Wait.Seconds(LootSeconds);
            level.PlayFinishAniAndMusicOff(m_deadDelay);
        }
        rival.OnRecycle();
    }

    private static void HeroCheers()
    {
        if (PlayerControl.Instance is { } hero)
        {
            Master.Begin(GameState.LevelComplete);
            PickupSpawn.HideAll();
            hero.StopRunTurnBased();
            hero.shipsContrl.SetBossSpecail(true);
            hero.HeroAnimation?.SetTrigger("PKWin");
        }
        if (GameRunUI.instance.OrNull() is { } overlay)
        {
            // Of all that it shows, only the rival's box is wanted now.
            overlay.HideAllUI();
            overlay.Target.Owner.Active = false;
            overlay.setVisibleForGame(true);
        }
    }

    /// <summary>The run waits, and the rival turns to where it runs. Who has just paused or fallen sees the show afterwards.</summary>
    private IEnumerator<Wait> HoldRun()
    {
        yield return Wait.Step;
        yield return Wait.Until(static () => Master.IsGameRun);
        Master.SaveAndPause();
        GameRunUI.instance?.setVisibleForGame(false);
        rival.m_transformNPC.ResetLocalPose();
    }

    private void FeatureOff()
    {
        rival.m_transformNPC.LocalScale = new Vector3(rival.sizesAfar[Math.Min(m_stateLast, rival.sizesAfar.Length) - 1]);
        GameRunUI.instance?.setVisibleForGame(true);
        Master.Restore();
    }

    /// <summary>From the second stage on it runs backwards, and on another road.</summary>
    private void ResetRoad()
    {
        rival.m_transformNPC.LocalRotation = Rotations.FromEuler(0, m_stateLast == 1 ? 0 : 180, 0);
        if (m_stateLast == 2)
        {
            TakeToLoop();
        }
    }

    /// <summary>Hero and rival go on at the beginning of a road that comes round and round, as far from each other as before.</summary>
    private void TakeToLoop()
    {
        GroundManager.instance?.SetLoopNextTime((int)SpecialKind.LoopFirstTime);
        GroundManager.instance?.Restarts.MoveToRoadStart();
        if (PlayerControl.Instance is { } hero)
        {
            hero.ResetPosition(hero.Owner.Position + hero.Owner.Forward * RoomBehind);
        }
        rival.PutAhead();
    }
}
