namespace Tumbleway.Game;

/// <summary>Continues the road from a gate with a sequencer of its own, until that has gone round once.</summary>
public sealed class TimeTravelRoad(GroundManager road)
{
    private const int UnderWaterSequence = 6;

    private (MapRandom Sequencer, MapConfig? Record, GroundType Type) saved;
    private TimeTravelExitType exitType;
    private Vector3? gateEnd;
    private bool replacedNextPiece;
    private bool restoresSky;

    public bool IsUnderWay { get; private set; }

    /// <summary>The index among the streamer's sub sequences.</summary>
    public int SequenceId { get; private set; }

    public bool HasWrapped => IsUnderWay && road.mapConfig is { loop: >= 1 };

    /// <summary>No more pieces come: an exit trigger at the end of the last one leads on.</summary>
    public bool HasRoadEnded => HasWrapped && exitType == TimeTravelExitType.出口在道路尽头;

    public void Start(int sequenceId, Vector3 position, Quaternion rotation, TimeTravelExitType exit)
    {
        if (IsUnderWay || road.curGround is not { } current
            || road.subMapRandoms.ElementAtOrDefault(sequenceId) is not { } sequencer)
        {
            Log.Error($"Time travel {sequenceId} can't start here.");
            return;
        }
        (IsUnderWay, SequenceId, exitType, gateEnd) = (true, sequenceId, exit, position);
        saved = (road.mapRandom, road.mapConfig?.Copy(), road.groundType);
        road.mapConfig = null;
        replacedNextPiece = current.nextGround is not null;
        road.RemoveNextGround();
        (road.mapRandom, road.groundType) = (sequencer, GroundType.Normal);
        sequencer.ResetMapRandom(0, 0);
        road.canCreateFlyProp &= exit != TimeTravelExitType.出口在道路尽头;
        current.endPos = road.Chain.EndPosition = position;
        road.Chain.NextJoin = (position, rotation);
        road.AddNextRoad(true);
        current.nextGround?.Owner.Get<Obstacles>()?.ShowSceneryAtOnce();
        MusicManager.instance?.PlayAudioNew("TimeTravelStart", false, 0, false, false);
    }

    /// <summary>Goes on from an exit; if the sequence has gone round, with the road that was left.</summary>
    public void Exit(Vector3 position, Quaternion rotation)
    {
        exitType = TimeTravelExitType.默认;
        road.Chain.NextJoin = (position, rotation);
        road.AddNextRoad(!HasWrapped);
    }

    /// <summary>Puts the sequencer back, with the record to lay next at hand.</summary>
    public void End()
    {
        (IsUnderWay, restoresSky, road.canCreateFlyProp) = (false, true, true);
        (road.mapRandom, road.groundType, road.PlayerTriggleBuildStyle) = (saved.Sequencer, saved.Type, BuildStyle.普通);
        road.mapConfig = replacedNextPiece ? saved.Record : saved.Sequencer.GetNextMapContent();
    }

    public void Forget() => (IsUnderWay, gateEnd, restoresSky) = (false, null, false);

    /// <summary>Gives the hero control again once the gate is passed.</summary>
    public void WatchEntrance(PlayerControl hero)
    {
        if (gateEnd is not { } end || !Master.IsGameRun || Vector3.Dot(hero.Owner.Forward, hero.Owner.Position - end) < 0)
        {
            return;
        }
        gateEnd = null;
        HandBack(hero);
        hero.character.trackId = 0;
        if (SequenceId == UnderWaterSequence)
        {
            hero.bubbleEffect?.Active = true;
        }
    }

    /// <summary>Lets a hero run on whom a gate has taken but can't send anywhere.</summary>
    public void Refuse(PlayerControl hero)
    {
        HandBack(hero);
        hero.character.isHaidi = false;
        road.PlayerTriggleBuildStyle = BuildStyle.普通;
        road.ShowGameRunDistanceUI();
    }

    public void NotePieceChange()
    {
        if (restoresSky)
        {
            restoresSky = false;
            road.ChangeSkyBox(RunSequences.Country);
            road.ShowGameRunDistanceUI();
            if (PlayerControl.Instance is { } hero)
            {
                hero.character.isHaidi = false;
                hero.bubbleEffect?.Active = false;
            }
        }
    }

    private static void HandBack(PlayerControl hero)
    {
        (hero.character.isCanControl, hero.character.isTimeTravel) = (true, false);
        hero.skillControl.isFlyClosed = false;
    }
}
