/*
 * Plays the clip that PlayID selects and writes the matching eye and mouth indices into the
 * HumanFace beside it, which draws them. Step also moves PlayID on when a clip is over. HumanFace
 * reads PlayID in turn, since it blinks only during the first idle.
 */
namespace Tumbleway.Game;

/// <summary>The eyes and mouth that go with a range of frames.</summary>
[Inline]
public sealed class FaceAnimConfig
{
    public int startFrame;
    public int endFrame;
    public int eyeID;
    public int mouseID;
}

/// <summary>
/// Lets a figure with a <see cref="HumanFace"/> greet and idle, and now and then play a second idle with its own
/// expressions.
/// </summary>
public sealed class HumanFaceAnim : Component
{
    public const int FirstIdle = 1;
    public const int SecondIdle = 2;
    public const int Greeting = 3;

    private const float Fade = 0.3f;
    private const float SecondIdleInterval = 8;

    public animValue Hello = new();
    public animValue idle_01 = new();
    public animValue idle_02 = new();
    public int IdleEyeID;
    public int IdleMouthID = 1;

    /// <summary>The frames of the second idle.</summary>
    public int totalFrame;

    public FaceAnimConfig[] configs = [];

    public int PlayID { get; private set; }

    private ClipPlayer Self => field ??= Owner.Require<ClipPlayer>();
    private HumanFace Face => field ??= Owner.Require<HumanFace>();

    public void PlayHello() => PlayID = Greeting;

    public void DeActive()
    {
        (Face.EyeID, Face.MouthID) = (IdleEyeID, IdleMouthID);
        // Step would otherwise overwrite the resting face that was just set.
        IsOn = false;
    }

    public int GetConfigID(int frame)
    {
        for (var i = 0; i < configs.Length; i++)
        {
            if (configs[i].startFrame <= frame && frame <= configs[i].endFrame)
            {
                return i;
            }
        }
        // A frame outside the configured ranges gets the first entry, so callers need at least one
        // entry.
        return 0;
    }

    protected override void Activated() => PlayID = SecondIdle;

    protected override void Started() => Array.ForEach([Hello, idle_01, idle_02], value => value.ApplyTo(Self));

    protected override void Step()
    {
        var clip = PlayID == Greeting ? Hello : PlayID == SecondIdle ? idle_02 : idle_01;
        clip.PlayOn(Self, PlayID == Greeting ? 0 : Fade);
        var progress = clip.ProgressOn(Self);

        // Progress becomes a frame number counted from the first entry's start: with totalFrame
        // 100 and a start of 200, halfway through is frame 250.
        var look = PlayID == SecondIdle && configs.Length > 0
            ? configs[GetConfigID((int)(progress * totalFrame) + configs[0].startFrame)]
            : null;
        (Face.EyeID, Face.MouthID) = (look?.eyeID ?? IdleEyeID, look?.mouseID ?? IdleMouthID);

        // The first idle ends by the game clock, in the frame that passes a multiple of 8 seconds,
        // so its length depends on when it began. The greeting and the second idle end after one
        // round.
        if (PlayID == FirstIdle ? Clock.Time % SecondIdleInterval < Clock.Delta : progress >= 1)
        {
            PlayID = PlayID == FirstIdle ? SecondIdle : FirstIdle;
        }
    }
}
