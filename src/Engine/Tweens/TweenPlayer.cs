namespace Tumbleway.Engine;

/// <summary>A tween that a template lays out and code plays, forwards or backwards, as often as it likes.</summary>
public sealed class TweenPlayer : Component
{
    public TweenKind Kind;
    public Vector3 From;
    public Vector3 To;
    public float Duration = 0.3f;
    public float Delay;
    public Ease Ease = Ease.OutQuad;

    /// <summary>Replaces the ease; with it a tween can hop, swing or wait between its loops.</summary>
    public Curve? Curve;

    /// <summary>The number of passes; -1 plays for ever.</summary>
    public int Loops = 1;

    public bool ThereAndBack;
    public bool InRealTime;
    public bool PlaysOnActivation = true;
    public Signal Began = new();
    public Signal Finished = new();

    private Motion? motion;
    private bool restsWhileInactive;
    private Vector3? restScale;
    private Quaternion? restRotation;
    private Vector3 restPosition;
    private Vector3? shownPosition;

    public bool IsPlaying => motion is { IsDone: false, IsPaused: false };

    private Motion OwnMotion =>
        field ??= new Playhead(this).OnStart(() => Began.Raise(Owner)).OnComplete(() => Finished.Raise(Owner));

    /// <summary>Restarts every player on the object and below it.</summary>
    public static void RestartAll(SceneObject root) => root.GetAllInChildren<TweenPlayer>().ForEach(player => player.Restart());

    public static void RewindAll(SceneObject root) =>
        root.GetAllInChildren<TweenPlayer>(includeInactive: true).ForEach(player => player.Rewind());

    public void Restart()
    {
        Rewind();
        PlayForward();
    }

    /// <summary>Stops and shows the start.</summary>
    public void Rewind()
    {
        motion?.Kill();
        motion = null;
        Show(0);
    }

    /// <summary>Plays on from where it stands; at the end nothing happens.</summary>
    public void PlayForward()
    {
        if (motion is not { IsAtEnd: true })
        {
            Prepared().Play(backwards: false);
        }
    }

    public void PlayBackwards() => motion?.Play(backwards: true);

    public void Pause() => motion?.IsPaused = true;

    public void Complete()
    {
        PlayForward();
        motion?.Complete();
    }

    protected override void Activated()
    {
        if (PlaysOnActivation)
        {
            Restart();
        }
        else if (restsWhileInactive)
        {
            motion?.IsPaused = false;
        }
    }

    protected override void Deactivated()
    {
        restsWhileInactive = IsPlaying && Loops < 0;
        if (restsWhileInactive || PlaysOnActivation)
        {
            Pause();
        }
    }

    private Motion Prepared() => motion ??= OwnMotion
        .Renewed(Duration)
        .Eased(Ease)
        .Eased(Curve)
        .After(Delay)
        .Looping(Loops, ThereAndBack)
        .InRealTime(InRealTime);

    private void Show(float share)
    {
        var value = Vector3.Lerp(From, To, share);
        switch (Kind)
        {
            case TweenKind.Scale:
                Owner.LocalScale = (restScale ??= Owner.LocalScale) * value;
                break;
            case TweenKind.Move:
                ShowOffset(value);
                break;
            case TweenKind.Turn:
                Owner.LocalRotation = (restRotation ??= Owner.LocalRotation) * Rotations.FromEuler(value);
                break;
            case TweenKind.Fade:
                Owner.Require<IFading>().Opacity = Maths.Clamp01(value.X);
                break;
            case TweenKind.Tint:
                var tinted = Owner.Require<ITinted>();
                tinted.Colour = new Colour(value.X, value.Y, value.Z, tinted.Colour.A);
                break;
        }
    }

    private void ShowOffset(Vector3 offset)
    {
        // Whoever else moves the object, such as a list that sorts its rows, gives it a new place to rest.
        if (Owner.LocalPosition != shownPosition)
        {
            restPosition = Owner.LocalPosition;
        }
        Owner.LocalPosition = restPosition + offset;
        shownPosition = Owner.LocalPosition;
    }

    private sealed class Playhead(TweenPlayer player) : Motion(player.Duration, player.Owner)
    {
        private protected override void Show(float share) => player.Show(share);
    }
}
