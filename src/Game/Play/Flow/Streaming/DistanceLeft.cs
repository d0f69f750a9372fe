namespace Tumbleway.Game;

/// <summary>Counts the way left to the end of the sequence's counted pieces, and has the overlay show it.</summary>
public sealed class DistanceLeft(GroundManager road)
{
    /// <summary>Counted pieces that a player who has seen the story doesn't run again.</summary>
    private const int StoryPieces = 2;

    private bool isShown;

    public int roadCount { get; private set; }
    public int curRoadCount { get; private set; }

    public float Left => road.roadOffset + road.distancePerRoad * (roadCount - curRoadCount) - RunOnCurrentPiece();

    /// <summary>Also draws which optional stretches the run will have, so that the count is true from the start.</summary>
    public void Restart()
    {
        (isShown, curRoadCount) = (false, 0);
        roadCount = SequenceMarkers.IsStorySeen
            ? road.mapRandom.GetDistanceRoadCount() - StoryPieces - GetAssistRoadCount() - GetChooseRoadCount()
            : road.mapRandom.GetDistanceRoadCount((int)SpecialKind.SkipStory) - (road.isTutorial ? 1 : 0);
    }

    public void NotePassed(Ground piece) => curRoadCount += piece.isDistanceFlag ? 1 : 0;

    public void Show()
    {
        if (!isShown && road.curGround is { isDistanceFlag: true } && GameRunUI.instance is { Owner.Active: true } overlay)
        {
            Switch(overlay, true);
        }
    }

    public void Hide()
    {
        if (isShown && GameRunUI.instance is { } overlay)
        {
            Switch(overlay, false);
        }
    }

    private void Switch(GameRunUI overlay, bool shown)
    {
        isShown = shown;
        overlay.ShowSurplusDistance(shown);
        PlayerControl.Instance?.character.canCreateRainbow = shown;
    }

    private float RunOnCurrentPiece()
    {
        if (road.curGround is not { isDistanceFlag: true } piece || PlayerControl.Instance is not { } hero)
        {
            return 0;
        }
        if (hero.IsSplineRun())
        {
            var onSpline = hero.splineRun.trackInfo;
            return EnemyTrackInfo.LengthOf(piece.trackNode, 0, onSpline.wayPointIndex) + onSpline.deltaDistance;
        }
        var sample = road.Sampler.HeroSample;
        return hero.IsRuning()
            ? EnemyTrackInfo.LengthOf(piece.trackNode, 0, sample.id) + Vector3.Distance(sample.start, sample.end) * sample.percent
            : 0;
    }

    /// <returns>The counted assist pieces that the run leaves out.</returns>
    private int GetAssistRoadCount()
    {
        if (MarkersOf(SpecialKind.Assist).FirstOrDefault() is not (Marker: { } marker, IsCounted: true))
        {
            return 0;
        }
        var shows = road.Markers.DrawAssist(marker.pipeSpeed);
        road.Markers.ShowsAssist = shows;
        return (int)marker.speed - (shows ? 1 : 0);
    }

    /// <returns>The counted candidates of choice markers that the run leaves out.</returns>
    private int GetChooseRoadCount()
    {
        var leftOut = 0;
        foreach (var (marker, isCounted) in MarkersOf(SpecialKind.Choose))
        {
            road.Markers.isChooseRoad = Chance.Happens(marker.pipeSpeed);
            var laysPair = road.Markers.isChooseRoad && road.Sequences.CountryRecord is not { isChooseSkip: true };
            leftOut += isCounted ? (int)marker.speed - (laysPair ? 1 : 0) : 0;
        }
        return leftOut;
    }

    private IEnumerable<(MapContent Marker, bool IsCounted)> MarkersOf(SpecialKind kind) =>
        from list in road.mapRandom.mapContentArrList
        from entry in list.mapContents.Index()
        where entry.Item.type == MapType.特殊 && entry.Item.mapID == (int)kind
        select (entry.Item, list.mapContents.ElementAtOrDefault(entry.Index + 1) is { distanceFlag: true });
}
