namespace Tumbleway.Game;

/// <summary>
/// Follows a fight, chase, race or duel from outside, and notes for how long nobody whom the hero deals with is large enough in the
/// picture to be enjoyed.
/// </summary>
public sealed class FightWatch
{
    /// <summary>Smaller than this share of the picture's height is too small, and longer than so many seconds too long.</summary>
    public const float LeastShare = 0.1f;
    public const float MostSeconds = 2;

    private const float Interval = 0.1f;

    /// <summary>Seconds since the run began, and places on the road.</summary>
    public readonly record struct Stretch(float From, float To, string Begin, string End)
    {
        public override string ToString() => $"{From:0.0}-{To:0.0} ({Begin} to {End})";
    }

    private readonly List<Stretch> lonely = [];
    private string aloneAt = "";
    private float aloneSince = -1;
    private float begin = -1;
    private float next;

    /// <summary>Stretches without company that are too long.</summary>
    public IReadOnlyList<Stretch> Lonely => lonely;

    /// <summary>Which piece the hero is on, and how many metres along it.</summary>
    private static string Place => PlayerControl.Instance?.playerTrackInfo is { curGround: { } piece } place
        ? $"{piece.mapID}:{place.GetPreDistance():0}" : "";

    /// <summary>Called once a step.</summary>
    public void Step()
    {
        if (Clock.Time < next || CameraFollow.Instance is not { } view || GameControl.instance is null)
        {
            return;
        }
        next = Clock.Time + Interval;
        var isRunning = Master.GameState is GameState.Running;
        if (begin < 0)
        {
            begin = isRunning ? Clock.Time : -1;
        }
        if (begin < 0)
        {
            return;
        }
        if (isRunning && view.cam.IsOn && ShareOfTallest(view.cam) < LeastShare)
        {
            (aloneSince, aloneAt) = aloneSince < 0 ? (Clock.Time, Place) : (aloneSince, aloneAt);
        }
        else if (isRunning || !view.cam.IsOn || Master.GameState == GameState.LevelComplete)
        {
            End();
        }
    }

    public void End()
    {
        if (aloneSince >= 0 && Clock.Time - aloneSince > MostSeconds)
        {
            lonely.Add(new(aloneSince - begin, Clock.Time - begin, aloneAt, Place));
        }
        aloneSince = -1;
    }

    /// <returns>How much of the picture's height the largest opponent takes; 0 if none is in view.</returns>
    public static float ShareOfTallest(Camera camera)
    {
        var tallest = 0f;
        foreach (var opponent in Opponents())
        {
            tallest = MathF.Max(tallest, ShareOf(opponent, camera));
        }
        return tallest;
    }

    private static IEnumerable<SceneObject> Opponents()
    {
        IEnumerable<Component> all =
        [
            .. World.All<EnemyBase>(), .. World.All<BossControl>(), .. World.All<BossCtrl>(),
            .. World.All<SummonedEnemy>(), .. World.All<ChildRobotCtrl>(),
            .. World.All<NPCControl>(), .. World.All<PlebControl>(), .. World.All<EnemyTurnBased>(),
        ];
        return all.Select(static one => one.Owner);
    }

    private static float ShareOf(SceneObject opponent, Camera camera)
    {
        var (low, high) = (1f, 0f);
        foreach (var part in opponent.GetAllInChildren<Renderer>())
        {
            if (part is not (MeshRenderer or SkinnedMeshRenderer))
            {
                continue;
            }
            var box = part.Bounds;
            var middle = camera.WorldToViewport(box.Centre);
            if (middle.Z < 1 || middle.X is < 0 or > 1)
            {
                continue;
            }
            var half = Vector3.UnitY * box.Size.Y / 2;
            low = MathF.Min(low, camera.WorldToViewport(box.Centre - half).Y);
            high = MathF.Max(high, camera.WorldToViewport(box.Centre + half).Y);
        }
        return MathF.Min(1, high) - MathF.Max(0, low);
    }
}
