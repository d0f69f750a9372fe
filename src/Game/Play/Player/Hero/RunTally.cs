namespace Tumbleway.Game;

/// <summary>Counts the run's time, distance and score, and reports the distance to the achievements.</summary>
internal sealed class RunTally(PlayerControl hero)
{
    private const int fixedDis = 20;
    private const float LeastSquaredMove = 0.001f;
    private const float Hundredths = 100;

    private Vector3 prePosition;
    private float curDis;
    private float curDis_skate;

    /// <summary>Null while skateboards play no part.</summary>
    public static ISkateBoardManager? Boards => DataController.instance?.SkateBoardMgr is { Active: true } boards ? boards : null;

    private float ScoreRate => hero.GetRunScoreMultipleWithDistance() * hero.GetRunScoreMultiple();

    public static void Achieve(AchievementType type, int target, int value) =>
        DataController.instance?.AchievementMgr?.UpdateAchieve(type, target, value);

    public void Restart()
    {
        curDis = 0;
        ForgetPlace();
    }

    public void ForgetPlace() => prePosition = hero.Owner.Position;

    public float BoardBonus(SkateBoardAttr attribute) => 1 + (hero.character.IsSlider ? Boards?.GetCurrentAttr(attribute) ?? 0 : 0);

    public void AddDistance(float distance)
    {
        Log.d($"添加奔跑距离 {distance}");
        DynamicData.RunDistance += distance;
        AddScore(distance);
        GroundManager.instance?.UpdateEndlessLevelDistance();
    }

    public void AddScore(float score)
    {
        var gained = score * ScoreRate;
        var flightBonus = gained * (hero.curFlyingObject?.GetScoresAddition() ?? 0);
        DynamicData.RunScore += gained + flightBonus;
        hero.flyAddScores += flightBonus;
    }

    public void Step()
    {
        if (hero.tutorialManager is { isTutorial: true } && !DataController.isPkMode)
        {
            return;
        }
        DynamicData.RunTime += Master.IsGameRun ? Clock.Delta : 0;

        var runDis = MeasureStep();
        ForgetPlace();
        DynamicData.RunDistance += runDis;
        DynamicData.RunScore += runDis * ScoreRate;
        ReportDistance(runDis);

        if (GroundManager.instance is { } road)
        {
            GameRunUI.m_surplusDistance = Math.Max(0, (int)MathF.Round(road.LastRoadDistance()));
            DataController.instance?.CurPKRoadLength = (int)MathF.Round(road.GetPkMapDistance());
            road.UpdateEndlessLevelDistance();
        }
    }

    /// <summary>Takes the whole metres out of a sum once it is worth a report.</summary>
    private static int TakeDue(ref float sum)
    {
        var due = sum >= fixedDis ? (int)sum : 0;
        sum -= due;
        return due;
    }

    // A carried hero goes at the pace of its carrier, not at its own.
    private float MeasureStep()
    {
        var way = hero.Owner.Position - prePosition;
        var metres = hero.character.isAutoMove ? way.Flat.Length() : Clock.Delta * hero.GetCurrentSpeed();
        return way.LengthSquared() > LeastSquaredMove ? MathF.Truncate(metres * Hundredths) / Hundredths : 0;
    }

    private void ReportDistance(float runDis)
    {
        curDis += runDis;
        if (TakeDue(ref curDis) is > 0 and var metres)
        {
            Achieve(AchievementType.RunningDis, GameDataManager.getCurrentRoleId(), metres);
            Achieve(AchievementType.RunningDis, 0, metres);
        }

        curDis_skate += hero.character.IsSlider && Boards is not null ? runDis : 0;
        if (TakeDue(ref curDis_skate) is > 0 and var onBoard && DataController.instance is { } profile)
        {
            Achieve(AchievementType.RunningDis, profile.CurrentSkateBoard, onBoard);
        }
    }
}
