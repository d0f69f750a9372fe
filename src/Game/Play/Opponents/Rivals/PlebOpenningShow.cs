namespace Tumbleway.Game;

/// <summary>Films a rival's shows, while the run waits.</summary>
public sealed class PlebOpenningShow : Component
{
    /// <summary>The clips of the last shows; the others are those of the stages.</summary>
    public const int Beaten = 4;
    public const int Farewell = 5;

    public Camera cam = null!;
    public ClipPlayer view = null!;

    /// <summary>Carries the rival, whom the shows turn and lead about.</summary>
    public SceneObject walker = null!;

    /// <summary>Comes for the last show.</summary>
    public SceneObject? guest;

    /// <summary>Takes part in the shows of the second and the third stage.</summary>
    public SceneObject? m_objectOpenningShow;

    private Vector3 lastPlace;

    public bool IsPlaying { get; private set; }

    /// <summary>Metres a second at which the show leads the rival along, so that its feet keep up.</summary>
    public float Pace { get; private set; }

    /// <param name="endsWhite">Whoever waits for the end can change the road behind a white flash.</param>
    /// <param name="lastWords">Are said before the last picture.</param>
    public IEnumerator<Wait> Play(int show, bool endsWhite = false, Func<Wait>? lastWords = null)
    {
        var clip = $"show{show}";
        IsPlaying = true;

        // The run waits: nothing dissolves any more to leave the hero in view.
        PlayerControl.Instance?.Road.TellShaders();
        CameraFollow.Instance?.cam.Owner.Active = false;
        cam.Owner.Active = true;
        guest?.Active = show == Farewell;
        m_objectOpenningShow?.Active = show is 2 or 3;
        view.Play(clip);
        yield return Wait.Seconds(view[clip]?.Length ?? 0);
        if (lastWords is not null)
        {
            yield return lastWords();
        }
        if (endsWhite)
        {
            yield return Answer.To(UIGameRunWhite.Show);
        }
        view.Stop();
        m_objectOpenningShow?.Active = false;
        walker.ResetLocalPose();
        cam.Owner.Active = false;
        CameraFollow.Instance?.cam.Owner.Active = true;
        IsPlaying = false;
    }

    protected override void Step()
    {
        var place = walker.LocalPosition;
        Pace = IsPlaying && Clock.Delta > 0 ? Vector3.Distance(place, lastPlace) / Clock.Delta : 0;
        lastPlace = place;
    }
}
