namespace Tumbleway.Game;

/// <summary>
/// Lets the heroes whom the player owns run on the title's Great Spool. They hop onto it one after the other, the chosen one
/// first, and leap now and then.
/// </summary>
public sealed class SpoolRunners : Component
{
    private const string RunState = "Run_Ani_Normal";
    private const string LeapState = "Leap";

    // Seconds.
    private const float BetweenArrivals = 0.14f;
    private const float ArrivalTime = 0.4f;
    private const float LeapTime = 0.7f;

    /// <summary>So long the reading ahead may take; then each hero is read as they come, so that the road is never empty.</summary>
    private const float Patience = 0.8f;

    private const float LeapHeight = 0.9f;

    private static readonly (float Least, float Most) LeapPause = (1.2f, 2.6f);

    /// <summary>For each number of runners: how large they are, and their places from the chosen one on.</summary>
    private static readonly (float Scale, Place[] Places)[] LineUps =
    [
        (1.5f, [new(0, 20)]),
        (1.25f, [new(-1.1f, 22), new(1.2f, 10)]),
        (1.15f, [new(0, 30), new(-1.7f, 4), new(1.7f, 4)]),
        (1.05f, [new(-0.9f, 30), new(0.95f, 20), new(-3.3f, 0, 0.75f), new(3.3f, 0, 0.75f)]),
        (1, [new(0, 34), new(-1.7f, 16), new(1.7f, 16), new(-3.35f, 0, 0.75f), new(3.35f, 0, 0.75f)]),
        (0.95f, [new(-0.75f, 36), new(0.8f, 30), new(-2.1f, 8), new(2.1f, 8), new(-3.4f, 0, 0.75f), new(3.4f, 0, 0.75f)]),
    ];

    private readonly List<SceneObject> runners = [];
    private readonly ContentHold models = new();

    /// <summary>The middle of the drum.</summary>
    public SceneObject Axle = null!;

    public Template Runner = null!;

    /// <summary>From the axle to the road, in metres.</summary>
    public float Radius;

    private static GameModelHelper Heroes => GameModelHelper.getGameModelHelperByItemIDStart(ItemIDCustom.Role1)!;

    public void LineUp(IReadOnlyList<int> heroes)
    {
        models.Keep<Template>(heroes.Select(Heroes.getModelPath));
        Clear();
        this.RestartRoutine(Run(heroes));
    }

    protected override void Activated()
    {
        var roles = RoleManager.instance;
        LineUp([.. roles.Roles.Where(role => role.isGet())
            .Select(role => role.itemID).OrderByDescending(hero => hero == roles.ICurrentID)]);
    }

    protected override void Deactivated()
    {
        Clear();
        models.LetGo();
    }

    private static void Play(SceneObject runner, string state, float from = 0) =>
        runner.GetInChildren<PlayerModelController>()?.aniControl?.Play(state, from);

    private IEnumerator<Wait> Run(IReadOnlyList<int> heroes)
    {
        var (scale, places) = LineUps[Math.Clamp(heroes.Count, 1, LineUps.Length) - 1];
        var latest = Clock.RealTime + Patience;
        foreach (var (hero, place) in heroes.Zip(places))
        {
            yield return Wait.Seconds(BetweenArrivals);
            yield return Wait.Until(() => models.IsReady || Clock.RealTime >= latest);
            var runner = Runner.Copy(Axle);
            runners.Add(runner);
            Heroes.loadModle(hero).modelObj?.SetParent(runner.Child("Hero"), keepWorldPose: false);
            var up = Rotations.FromEuler(-place.Along, 0, 0) * Vector3.UnitY;
            runner.SetLocalPose(
                up * (Radius + place.Lift) + new Vector3(place.Aside, 0, 0), Rotations.FromEuler(0, 180, 0), new Vector3(scale));
            Play(runner, RunState, Chance.Value);
            Tweens.Scale(runner, 0, ArrivalTime).From().Eased(Ease.OutBack);
        }

        while (runners.Count > 0)
        {
            yield return Wait.Seconds(Chance.Range(LeapPause.Least, LeapPause.Most));
            var hero = Chance.Pick(runners).Child("Hero")!;
            Play(hero, LeapState);
            Tweens.Jump(hero, Vector3.Zero, LeapHeight, hops: 1, LeapTime);
        }
    }

    private void Clear()
    {
        runners.ForEach(runner => runner.Destroy());
        runners.Clear();
    }

    /// <param name="Aside">Metres to the right.</param>
    /// <param name="Along">Degrees from the top of the drum towards the player.</param>
    /// <param name="Lift">Metres over the road: the discs beside it are higher.</param>
    private readonly record struct Place(float Aside, float Along, float Lift = 0);
}
