namespace Tumbleway.Game;

/// <summary>
/// The show of a new best score: the hero comes flying down a winding path, slows, and stops before the camera, where
/// <see cref="UIHighScore"/> shows the prize.
/// </summary>
public sealed class HighScoreScene : OnlyOne<HighScoreScene>
{
    private const string FlightState = "Flying";
    private const string JoyState = "Cheer";

    /// <summary>The share of the turn towards the path that is made in a second.</summary>
    private const float TurnRate = 10;

    private readonly BezierUtil flyBezier = new();
    private Vector3 pre_pos;
    private float _EnterSpeed;
    private float secondsShown;
    private bool isUpdatePos = true;

    /// <summary>Moves along the path, with the hero below it.</summary>
    public SceneObject roleParent = null!;

    public SceneObject[] flyPoint = [];

    /// <summary>Falls and shines when the hero has arrived.</summary>
    public SceneObject Arrival = null!;

    // Metres a second, and a second squared.
    public float EnterSpeed = 30;
    public float changeSpeed = 10;
    public float MinSpeed = 8;

    /// <summary>Metres between two samples of the path.</summary>
    public float dis = 1;

    /// <summary>Seconds at full speed.</summary>
    public float AccTime = 0.5f;

    private SceneObject? Role => roleParent.Children.FirstOrDefault(child => child.Get<PlayerModelController>() is not null);

    /// <param name="isNew">The record has just been made.</param>
    public void ShowHighScoreScene(bool isNew = true)
    {
        LTUIInterface.instance.mInf?.SetHighScoreSceneActive(true);
        Arrival.Active = false;
        flyBezier.Init(flyPoint, dis);
        flyBezier.OnFinished(_ => Arrive());
        (_EnterSpeed, secondsShown, isUpdatePos) = (EnterSpeed, 0, false);
        pre_pos = flyPoint[0].Position;
        roleParent.SetPose(pre_pos, flyPoint[0].Rotation);
        CreatPlayer();
        MusicManager.instance.PlayEnding("newRecord");
        MusicManager.instance.PlayHighScore();
        UIHighScore.Show(DataController.instance.HighBestScore, isNew);
    }

    /// <summary>Ends the show.</summary>
    public void DestroyPlayer()
    {
        Role?.Destroy();
        LTUIInterface.instance.mInf?.SetHighScoreSceneActive(false);
    }

    protected override void Step()
    {
        if (isUpdatePos)
        {
            return;
        }

        secondsShown += Clock.Delta;
        if (secondsShown > AccTime)
        {
            _EnterSpeed = MathF.Max(MinSpeed, _EnterSpeed - changeSpeed * Clock.Delta);
        }

        roleParent.Position = flyBezier.GetPointAtDistance(_EnterSpeed * Clock.Delta);
        if (!isUpdatePos && (roleParent.Position - pre_pos).Normalized is var way && way != Vector3.Zero)
        {
            roleParent.Rotation = Rotations.Blend(roleParent.Rotation, Rotations.Look(way), TurnRate * Clock.Delta);
        }
        pre_pos = roleParent.Position;
    }

    private void CreatPlayer()
    {
        var model = GameModelHelper.getGameModelHelperByItemIDStart(ItemIDCustom.Role1)!.loadModle(GameDataManager.getCurrentRoleId()).modelObj;
        model?.SetParent(roleParent, keepWorldPose: false);
        model?.Get<PlayerModelController>()?.SetFlyBagShow(true);
        Play(FlightState);
    }

    private void Arrive()
    {
        isUpdatePos = true;
        roleParent.Rotation = flyPoint[^1].Rotation;
        Arrival.Active = true;
        Play(JoyState);
        UIHighScore.instance!.waitShowObj();
    }

    private void Play(string state) => Role?.Get<PlayerModelController>()?.aniControl?.Play(state, 0);
}
