namespace Tumbleway.Game;

/// <summary>Films a rival's shows, while the run waits.</summary>
public sealed class PlebOpenningShow : Component
{
    /// <summary>The clip of the last show; the others are those of the stages.</summary>
    public const int Farewell = 4;

    public Camera cam = null!;
    public ClipPlayer view = null!;

    /// <summary>Comes for the last show.</summary>
    public SceneObject? guest;

    public bool IsPlaying { get; private set; }

    public IEnumerator<Wait> Play(int show)
    {
        var clip = $"show{show}";
        IsPlaying = true;
        CameraFollow.Instance?.cam.Owner.Active = false;
        cam.Owner.Active = true;
        guest?.Active = show == Farewell;
        view.Play(clip);
        yield return Wait.Seconds(view[clip]?.Length ?? 0);
        cam.Owner.Active = false;
        CameraFollow.Instance?.cam.Owner.Active = true;
        IsPlaying = false;
    }
}
